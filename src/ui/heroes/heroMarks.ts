import { assets, type Node, type Sprite } from '#engine';
import { gameconf } from '#proto';
import { WarningIconType } from '#src/shell/gameEnum.ts';
import { EfeMgr } from '../runtime/efeMgr.ts';

const BADGES: Partial<Record<WarningIconType, string>> = {
  [WarningIconType.New]: 'battle/hero/icon_new',
  [WarningIconType.Warning]: 'battle/hero/icon_warning',
};

const STAT_ICONS: Record<number, { plain: string; main: string }> = {
  [gameconf.HeroStatType.HSTStrength]: { plain: 'stength', main: 'strenth_main' },
  [gameconf.HeroStatType.HSTIntellect]: { plain: 'intellect', main: 'intellect_main' },
  [gameconf.HeroStatType.HSTSpeed]: { plain: 'speed', main: 'speed_main' },
};

const glowing = new WeakSet<Node>();

/** Shows a preloaded picture; without one the sprite's node is hidden. */
export function showPicture(sprite: Sprite, path: string | undefined) {
  sprite.picture = path ? assets.get(path, 'picture') : undefined;
  sprite.node.active = !!path;
}

/** Says of a hero or skin that it is new, or that something waits there. */
export const showBadge = (sprite: Sprite, type: WarningIconType) => showPicture(sprite, BADGES[type]);

/** Shows or hides the glow of the rarest heroes. A holder gets one glow, however many heroes it serves. */
export function showRareGlow(holder: Node, isShown: boolean) {
  holder.active = isShown;
  if (!isShown || glowing.has(holder)) return;
  glowing.add(holder);
  EfeMgr.playUltraEff(EfeMgr.card_quality_highest, holder);
}

/** The sign of an attribute; that of a hero's main attribute shines. */
export const statIconOf = (stat: gameconf.HeroStatType, isMain: boolean) =>
  assets.get(`battle/hero/${STAT_ICONS[stat][isMain ? 'main' : 'plain']}`, 'picture');
