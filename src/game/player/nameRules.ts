export const NAME_MAX_LENGTH = 7;
export const SIGNATURE_MAX_LENGTH = 20;

const NAME_CHARACTERS = /^[A-Za-z0-9\u4e00-\u9fa5]+$/;

/** Whether a text holds letters, digits or Chinese characters, and nothing else. */
export function isWords(text: string): boolean {
  return NAME_CHARACTERS.test(text);
}

/** The tip for what is wrong with a player's name; nothing for a good one. */
export function nameProblem(name: string): string | undefined {
  if (name === '') return '请输入名字';
  if (name.length > NAME_MAX_LENGTH) return '名字不能超过7个字';
  return isWords(name) ? undefined : '名字只能大小写字母，中文和数字';
}
