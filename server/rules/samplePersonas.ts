const FIRST_HALVES = ['晚风', '初夏', '南山', '云朵', '半糖', '星河', '小满', '青柠', '暖阳', '听雨', '拾光'];
const SECOND_HALVES = ['花房', '小筑', '园丁', '茉莉', '花语', '蔷薇', '花铺'];

const SIGNATURES = [
  '每天都要好好浇水',
  '愿你被花香包围',
  '欢迎来我的花店坐坐',
  '今天的玫瑰特别香',
  '慢慢来，花总会开的',
  '',
  '收集所有的花！',
  '把日子过成一束花',
];

/** The lengths of the two lists share no factor, so names repeat only after 77 players. */
export function samplePersona(index: number): { name: string; signature: string } {
  const cycled = (list: readonly string[]) => list[index % list.length] ?? '';
  return { name: cycled(FIRST_HALVES) + cycled(SECOND_HALVES), signature: cycled(SIGNATURES) };
}
