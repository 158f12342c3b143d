/*
 * Holds the two legal texts once, as titled lists of sections, and turns them into two forms:
 * markup for a text inside the game and a complete web page. Both forms are built from the same
 * sections, so an edit here reaches the game and the site together.
 */
import { PALETTE } from '../art/palette';
import { type TextFile, text } from '../pack';

interface Agreement {
  readonly title: string;
  readonly sections: readonly (readonly [heading: string, body: string])[];
}

/**
 * Opens both agreements. `as const` keeps it a pair; as a plain `string[]` it would not fit the
 * type of `sections`.
 */
const SAMPLE_NOTE = ['说明', '本文是随示例内容提供的样稿。正式发布前，请换成运营方自己的文本。'] as const;

export const USER_AGREEMENT: Agreement = {
  title: '用户协议',
  sections: [
    SAMPLE_NOTE,
    ['一、账号', '首次进入游戏时会为你创建一个账号。请妥善保管自己的设备，不要把账号转让或出借给他人。'],
    ['二、游戏道具', '钻石、金币、鲜花等道具只能在游戏内使用，不能兑换为现金。限时道具到期后会自动消失。'],
    ['三、友善相处', '昵称、签名和聊天内容会被其他玩家看到。请不要发布违法、侮辱或骚扰他人的内容，也不要使用外挂。'],
    ['四、健康游戏', '请合理安排游戏时间。未成年人应在监护人的指导下使用本游戏。'],
  ],
};

export const PRIVACY_POLICY: Agreement = {
  title: '隐私条款',
  sections: [
    SAMPLE_NOTE,
    ['一、保存在服务器上的信息', '登录标识、注册与登录时间、游戏进度，以及你填写的昵称和签名。'],
    ['二、保存在设备上的信息', '登录标识、声音与显示设置、新手引导的进度，以及已经看过的提示。'],
    ['三、其他玩家能看到什么', '你的名片和花店，包括昵称、头像、等级、繁荣度、签名和喜爱的花。'],
    ['四、通过应用渠道游玩时', '登录、支付、广告和数据统计由渠道提供的服务完成，并适用它们各自的隐私规则。'],
  ],
};

/**
 * Leaves out the title. An empty line parts the sections, and a single line break parts a heading
 * from its body.
 */
export function asRichText({ sections }: Agreement): string {
  return sections.map(([heading, body]) => `<b>${heading}</b>\n${body}`).join('\n\n');
}

export function asWebPage({ title, sections }: Agreement): TextFile {
  return text(`<!doctype html>
<html lang="zh-Hans">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<body style="max-width: 36em; margin: 2em auto; padding: 0 1em; font: 1.05em/1.7 sans-serif; background: ${PALETTE.cream}; color: ${PALETTE.ink}">
<h1 style="color: ${PALETTE.rose}">${title}</h1>
${sections.map(([heading, body]) => `<h2>${heading}</h2>\n<p>${body}</p>`).join('\n')}
</body>
</html>
`);
}
