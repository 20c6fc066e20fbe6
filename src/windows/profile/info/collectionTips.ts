import { gameconf } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import type { PlayerDetail } from '../profileTab.ts';

export type Collection = 'hero_collection' | 'skin_collection' | 'build_card_collection';
type CollectionTip = {
  x: number;
  title: string;
  /** The grades from `first` to `last` are named by the texts that begin with this. */
  word: string;
  first: number;
  last: number;
  /** How many there are of a grade. */
  count(grade: number): number;
};

/** What is said of each of a player's collections: how much there is of each grade, and how much of that he has. */
export const COLLECTION_TIPS: Record<Collection, CollectionTip> = {
  hero_collection: {
    x: -495,
    title: words_ch.UserInfoView,
    word: 'rare_',
    first: gameconf.HeroRarityType.HRTCommon,
    last: gameconf.HeroRarityType.HRTSuperRare,
    count: (rarity) => HeroDataMgr.getHeroCountByRare(rarity),
  },
  skin_collection: {
    x: -353,
    title: words_ch.UserInfoView1,
    word: 'skin_quality_',
    first: gameconf.HeroSkinQualityType.HSQTCommon,
    last: gameconf.HeroSkinQualityType.HSQTOutOfPrint,
    count: (quality) => HeroDataMgr.getSkinCountByQuality(quality),
  },
  build_card_collection: {
    x: -205,
    title: words_ch.UserInfoView2,
    word: 'quality_',
    first: gameconf.BuildCardQualityType.BCQTCommon,
    last: gameconf.BuildCardQualityType.BCQTExclusive,
    count: (quality) => CardDataMgr.getCardCountByQuality(quality),
  },
};

export function collectionLines(detail: PlayerDetail, collection: Collection): string {
  const { word, first, last, count } = COLLECTION_TIPS[collection];
  const grades = Array.from({ length: last - first + 1 }, (_, i) => first + i);
  const owned = detail[collection];
  return grades
    .map((grade) =>
      StringUtils.Format(words_ch.collection_tip, findWord(word + grade) ?? '', owned[grade] ?? 0, count(grade)),
    )
    .join('\n');
}
