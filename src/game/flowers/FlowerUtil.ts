import { Logger } from '@/base/Logger';
import type { SkeletonUrls } from '@/base/ResLoadUtil';
import type { CJ_flower_art, CJ_flower_lv, CJ_flowers } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import type { FlowerRelevanceData, FlowerVaseRelevanceData } from '@/config/ConfigFormater';
import { ConfigUtil } from '@/config/ConfigUtil';
import { PropUtil } from '@/game/items/PropUtil';
import { NetConfig } from '@/net/NetConfig';

/** Growth stages: A waits for water, B grows and C is ripe. An idle loops within a stage; the rest pass between two. */
export enum FlowerSpineAnimName {
  None = '',
  a0 = 'a0',
  aidle = 'aidle',
  ab = 'ab',
  bidle = 'bidle',
  bc = 'bc',
  cidle = 'cidle',
  ac = 'ac',
}

export interface FlowerAnimInfo {
  /** The clip of the skeleton. */
  readonly name: string;
  readonly loop: boolean;
  /** Queued to play after it. */
  readonly next: FlowerSpineAnimName;
}

/** What a growth key is played on. */
export interface GrowthPlayer {
  SetAnimation(name: string, loop: boolean): void;
  AddAnimation(name: string, loop: boolean): void;
}

const BIG_SKELETON = 1;
const SMALL_SKELETON = 2;

const idle = (name: string): FlowerAnimInfo => ({ name, loop: true, next: FlowerSpineAnimName.None });
const passage = (name: string, next: FlowerSpineAnimName): FlowerAnimInfo => ({ name, loop: false, next });

/** What the tables say about flowers, vases and arrangements. The relations exist from the first map entry on. */
export class FlowerUtil {
  static readonly FlowerAnimInfoMap: ReadonlyMap<FlowerSpineAnimName, FlowerAnimInfo> = new Map([
    [FlowerSpineAnimName.a0, passage('A0_A', FlowerSpineAnimName.aidle)],
    [FlowerSpineAnimName.aidle, idle('A_A_idle')],
    [FlowerSpineAnimName.ab, passage('A_B', FlowerSpineAnimName.bidle)],
    [FlowerSpineAnimName.bidle, idle('B_B_idle')],
    [FlowerSpineAnimName.bc, passage('B_C', FlowerSpineAnimName.cidle)],
    [FlowerSpineAnimName.cidle, idle('C_C_idle')],
    [FlowerSpineAnimName.ac, passage('A_B_C', FlowerSpineAnimName.cidle)],
  ]);

  /** Plays a growth key and queues its follow-up. */
  static playGrowth(player: GrowthPlayer, key: FlowerSpineAnimName): void {
    const first = FlowerUtil.FlowerAnimInfoMap.get(key);
    if (!first) return;
    player.SetAnimation(first.name, first.loop);
    const next = FlowerUtil.FlowerAnimInfoMap.get(first.next);
    if (next) player.AddAnimation(next.name, next.loop);
  }

  /** `name` is a flower's `view_url`. */
  static getFlowerSpineUrl(name: string, type = SMALL_SKELETON): SkeletonUrls {
    const file = (extension: string) => NetConfig.flowerspine_full(name, type, extension);
    return [file('.atlas'), file('.json'), file('.png'), `${name}.png`];
  }

  static getFlowerSpineResInfo(name: string): SkeletonUrls {
    return FlowerUtil.getFlowerSpineUrl(name, SMALL_SKELETON);
  }

  static getFlowerSpineByUI(name: string): SkeletonUrls {
    return FlowerUtil.getFlowerSpineUrl(name, BIG_SKELETON);
  }

  static getFlowerConfigByFlowerId(flowerId: number): CJ_flowers | undefined {
    return CJTable.Instance.Config_flowers_map.get(flowerId);
  }

  static GetFlowerCfgByFlowerID(flowerId: number): FlowerRelevanceData | undefined {
    return ConfigUtil.formater?.flowerRelevanceMap?.get(flowerId);
  }

  static GetFlowerLvCfgByFlowerId(flowerId: number, level: number): CJ_flower_lv | undefined {
    return FlowerUtil.GetFlowerCfgByFlowerID(flowerId)?.flowerLevelCfg.find((row) => row.flower_lv === level);
  }

  static GetFlowerConfigByCardId(cardId: number): CJ_flowers | undefined {
    const card = ConfigUtil.formater?.flowerCardRelevanceMap?.get(cardId);
    if (!card) Logger.Error(`Item ${cardId} is no flower card`);
    return card?.flowerCfg;
  }

  static getFlowerName(flowerId: number): string {
    return PropUtil.GetPropName(flowerId);
  }

  /** A vase's arrangements and their distinct flowers; none for an unknown vase. */
  static vaseRelations(vaseId: number): FlowerVaseRelevanceData {
    const known = ConfigUtil.formater?.flowerVaseRelevanceMap?.get(vaseId);
    return known ?? { flowerVaseID: vaseId, flowerCfg: [], flowerArtCfg: [] };
  }

  /** The flower ids of an arrangement, repeats included. */
  static recipeOf(art: CJ_flower_art | undefined): number[] {
    return art?.combination_from_houduan[0]?.ints() ?? [];
  }

  /** The first arrangement, of one vase or of any, that a choice of flowers can still become. */
  static GetFlowerArt(ids: readonly number[] | null | undefined, vaseId = 0): CJ_flower_art | undefined {
    const candidates =
      vaseId > 0 ? FlowerUtil.vaseRelations(vaseId).flowerArtCfg : CJTable.Instance.Config_flower_art_map.values();
    return candidates.find((art) => FlowerUtil.FindCommonElements(FlowerUtil.recipeOf(art), ids ?? []));
  }

  /** Whether every element of `b` occurs in `a`. */
  static FindCommonElements<T>(a: readonly T[], b: readonly T[]): boolean {
    return b.every((element) => a.includes(element));
  }
}
