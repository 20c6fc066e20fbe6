import type { gamedef } from '#proto';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { ComboBox } from '../controls/comboBox.ts';

const ALL = 0;
const RARITIES = [
  { value: ALL, label: words_ch.all },
  { value: 1, label: words_ch.herospiritname_6 },
  { value: 2, label: words_ch.herospiritname_5 },
  { value: 3, label: words_ch.herospiritname_4 },
  { value: 4, label: words_ch.herospiritname_3 },
];

/** Lets the player choose a rarity; all are chosen at first. `changed` hears that inside the call. */
export function initRarityBox(box: ComboBox, changed: (rarity: number) => void, receiver: object) {
  box.node.on('selectedChanged', changed, receiver);
  box.init(words_ch.spirit_qualityName, RARITIES, ALL);
}

/** The player's spirits of a rarity, or all: the finest kinds first, and of each kind the highest level. */
export function ownedSpirits(rarity = ALL): gamedef.HeroSpirit[] {
  const row = ({ hero_spirit_id }: gamedef.HeroSpirit) => HeroSpiritDataMgr.getHeroSpiritData(hero_spirit_id);
  return UserDataMgr.spiritData.spirit
    .filter((spirit) => row(spirit) && (rarity === ALL || row(spirit)?.Rare === rarity))
    .sort((a, b) => (row(b)?.SortIndex ?? 0) - (row(a)?.SortIndex ?? 0) || b.level - a.level);
}
