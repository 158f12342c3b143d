/*
 * Supplies the launcher's two pictures, and the announcement, share picture and banner that go
 * under fixed paths in the `cdn` group.
 */
import { defineContent, text } from '../pack';
import { logoSign, noticeBanner, shareThumbnail, shopFront } from './pictures';

/**
 * Bold and coloured by rich-text tags inside the announcement itself.
 */
const heading = (words: string) => `<color=#cc4f76><b>${words}</b></color>`;

/**
 * The empty strings become blank lines.
 */
const NOTICE = [
  heading('亲爱的店长：'),
  '欢迎来到花语小铺！街角的小花店今天开张啦，愿每一朵花都能遇见喜欢它的人。',
  '',
  heading('开店小贴士'),
  '1. 在花田播种、浇水，花开后记得收获。',
  '2. 把鲜花做成花艺，摆上展台或交给顾客。',
  '3. 完成任务提升等级，培育更多新花种。',
  '4. 招募雇员、装修花店，让生意越来越红火。',
  '',
  '祝您生意兴隆，天天好心情！',
].join('\n');

export default defineContent({
  pictures: { 'art/launcher/shop': shopFront, 'art/launcher/logo': logoSign },
  cdn: {
    'txtAsset/announcement.txt': text(NOTICE),
    'txtAsset/wx_share/share.jpg': shareThumbnail,
    'uiview_res/announcement/gg_tp.png': noticeBanner,
  },
});
