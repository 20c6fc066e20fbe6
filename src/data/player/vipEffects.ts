import { words_ch } from '#src/shell/words.ts';
import { VipSkeletons } from './vipSkeletons.ts';

type Size = { width: number; height: number };

/** An ornament that a VIP level brings, and that is no item. */
export type VipSpecialItem = {
  id: number;
  name: string;
  viplevel: number;
  effPath: string;
  size: Size;
  anchorPoint?: { x: number; y: number };
};

/** A card border or title that is drawn as an effect. */
export type GameEffect = { path: string; size: Size };

/** Backgrounds of the card that tells of a player. */
export const nameCards = (): VipSpecialItem[] => [
  {
    id: 10101001,
    name: words_ch.vip_mingpian10,
    viplevel: 10,
    effPath: VipSkeletons.mingpian,
    size: { width: 954, height: 478 },
  },
  {
    id: 10101201,
    name: words_ch.vip_mingpian12,
    viplevel: 12,
    effPath: VipSkeletons.mingpian2,
    size: { width: 954, height: 478 },
  },
];

/** Banners that tell everybody of a sign-in. */
export const loginBanners = (): VipSpecialItem[] => [
  {
    id: 10100801,
    name: words_ch.vip_loginUser8,
    viplevel: 8,
    effPath: VipSkeletons.loginVip9,
    size: { width: 608.891907, height: 88 },
  },
  {
    id: 10101202,
    name: words_ch.vip_loginUser12,
    viplevel: 12,
    effPath: VipSkeletons.loginVip12,
    size: { width: 609, height: 96 },
  },
];

/** Backgrounds of a player's own page. */
export const homePages = (): VipSpecialItem[] => [
  {
    id: 10100902,
    name: words_ch.vip_persion,
    viplevel: 9,
    effPath: VipSkeletons.vip_personal9bg,
    size: { width: 721.216431, height: 400 },
    anchorPoint: { x: 0.5, y: 0.5 },
  },
];

/** By the id of the item or its effect. */
export const gameEffects = (): Map<number, GameEffect> =>
  new Map([
    [800008, { path: VipSkeletons.gameBorder_vip, size: { width: 264, height: 360 } }],
    [800009, { path: VipSkeletons.gameBorder_vip2, size: { width: 255, height: 349 } }],
    [90007, { path: VipSkeletons.vip_title9007, size: { width: 422, height: 147 } }],
    [90008, { path: VipSkeletons.vip_title9008, size: { width: 422, height: 147 } }],
  ]);
