import { RedpointID } from '@/core/redpoint/RedpointID';
import { type Node, node, type Size } from '@/engine';
import {
  at,
  column,
  label,
  PROSPERITY_ICON,
  picture,
  pictureSlot,
  pin,
  redDot,
  row,
  space,
  tag,
  text,
} from '@/widgets/kit';
import { UserInfo_BackgroundImg } from './UserInfo_BackgroundImg';
import { UserInfo_HeadFrame } from './UserInfo_HeadFrame';
import { UserInfo_HeadIcon } from './UserInfo_HeadIcon';
import { UserInfo_item } from './UserInfo_item';
import { DecorationBadge, UserInfo_RedPoint } from './UserInfo_RedPoint';
import { UserInfo_Title } from './UserInfo_Title';

/** The sizes at which the pictures are drawn. A frame reaches beyond the head that it is made for. */
const HEAD = { width: 128, height: 128 };
const TITLE = { width: 240, height: 64 };
const BACKGROUND = { width: 640, height: 440 };

function pictureArea(drawn: Size, width: number, name: string) {
  const scale = width / drawn.width;
  const icon = pictureSlot();
  icon.node.scale = scale;
  return { icon, area: node({ name, width, height: drawn.height * scale }, icon) };
}

export function headIcon(size: number): UserInfo_HeadIcon {
  const { icon, area } = pictureArea(HEAD, size, 'head');
  return area.addComponent(UserInfo_HeadIcon, { icon });
}

/** Takes the size of the head that it goes around. */
export function headFrame(headSize: number): UserInfo_HeadFrame {
  const { icon, area } = pictureArea(HEAD, headSize, 'frame');
  return area.addComponent(UserInfo_HeadFrame, { icon });
}

export function userTitle(width: number): UserInfo_Title {
  const { icon, area } = pictureArea(TITLE, width, 'title');
  const scale = width / TITLE.width;
  const outline = { ...text.overlaySmall.outline, width: 3 * scale };
  const btnLabel = label('', { ...text.overlaySmall, outline, size: Math.round(26 * scale), width: 146 * scale });
  area.add(at(btnLabel.node, 22 * scale, scale));
  return area.addComponent(UserInfo_Title, { icon, btnLabel, pressScale: 1 });
}

export function cardBackground(width: number): UserInfo_BackgroundImg {
  const { icon, area } = pictureArea(BACKGROUND, width, 'background');
  return area.addComponent(UserInfo_BackgroundImg, { icon, pressScale: 1 });
}

export interface FramedHead {
  readonly node: Node;
  readonly headIcon: UserInfo_HeadIcon;
  readonly headFrame: UserInfo_HeadFrame;
}

/** A head inside its frame; `size` includes the frame's ring. */
export function framedHead(size: number): FramedHead {
  const headSize = size * 0.88;
  const parts = { headIcon: headIcon(headSize), headFrame: headFrame(headSize) };
  return { node: node({ name: 'portrait', width: size, height: size }, parts.headIcon, parts.headFrame), ...parts };
}

/** A dot for its parent's top right corner that follows the player's new decorations. */
export function decorationBadge(watches = DecorationBadge.Mine): UserInfo_RedPoint {
  return redDot().addComponent(UserInfo_RedPoint, {
    ID: RedpointID.RD_UserInfo,
    isInitActive: true,
    typeList: [watches],
  });
}

export interface PlayerCellOptions {
  readonly headSize?: number;
  readonly isShowName?: boolean;
  readonly isShowVip?: boolean;
  readonly isShowFight?: boolean;
  readonly headActive?: boolean;
  /** Puts the name level with the top of the head, to leave room below it. */
  readonly align?: 'start';
}

/** A framed head with its level, and beside it name, VIP level and prosperity. */
export function playerCell(options: PlayerCellOptions = {}): UserInfo_item {
  const {
    headSize = 96,
    isShowName = false,
    isShowVip = false,
    isShowFight = true,
    headActive,
    align = 'center',
  } = options;
  const head = framedHead(headSize);
  const level = tag('', 'green');
  const vip = tag('', 'gold');
  const nameLab = label('', text.strong);
  const fightingLab = label('', { ...text.small, bold: true });
  const prosperity = row({ gap: space.xs }, picture(PROSPERITY_ICON, 28), label('繁荣度', text.small), fightingLab);
  nameLab.node.active = isShowName;
  vip.node.active = isShowVip;
  prosperity.active = isShowFight;
  head.node.add(pin(level.node, { left: -6, bottom: -4 }));
  const facts = column({ gap: space.xs, align: 'start' }, row({ gap: space.s }, nameLab, vip), prosperity);
  facts.active = isShowName || isShowVip || isShowFight;
  return row({ gap: space.m, align }, head, facts).addComponent(UserInfo_item, {
    ...head,
    lvLab: level.label,
    vipLab: vip.label,
    nameLab,
    fightingLab,
    headActive,
  });
}
