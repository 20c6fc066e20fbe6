// What drawing heroes and drawing build cards look like.
import type { Node, Point, Size } from '#engine';
import { gameconf, gamedef } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { BuildBigCardComp } from '#src/ui/cards/buildBigCardComp.ts';
import { RecruitHeroComp } from '#src/ui/heroes/recruitHeroComp.ts';
import type { CardEntry } from '#src/ui/items/rewardEntries.ts';
import { addPassingSpine, playLoop, playUntil } from '#src/ui/runtime/spines.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

const { RCTHero, RCTBuildCard } = gameconf.RecruitCategoryType;
const { ICR_HERO_RECRUIT, ICR_SKIN_RECRUIT } = gamedef.ItemChangeReason;
const { BCQTCommon, BCQTRare, BCQTEpic, BCQTLegend } = gameconf.BuildCardQualityType;

/** The share of its clip that is left when a burst gives way to the frame. */
const BURST_LEFT = 0.445;
/** Seconds until a turned card is seen through the light of its turn, or of its burst. */
const [TURN_LIGHT, BURST_LIGHT] = [0.4, 0.7];

/** A card that lies in its place, still hidden. */
export type DrawnCard = {
  node: Node;
  /** Shines on its back, and tells how rare it is. */
  glow: string;
  /** Says how rare it is, once it is seen. */
  celebrate(): void;
  /** Seconds from then on until its lights let it be seen. */
  dazzle: number;
  /** Covers what the player had already by what it has become. */
  convert(): void;
};

export type DrawKind = {
  category: gameconf.RecruitCategoryType;
  gate: string;
  /** The share of the rush that is left when the cards come. */
  crossing: number;
  back: Size & { picture: string };
  turn: string;
  /** Whether the turn leaves its last frame behind. */
  keepsTurn: boolean;
  fadeSeconds: number;
  /** Where the buttons stand; the cards lie above the middle one. */
  buttons: { middle: number; again: number; back: number };
  /** Where a single card lies. */
  single: Point;
  /** Gives none for something that can't be shown. */
  createCard(entry: CardEntry): DrawnCard | undefined;
};

const GLOWS: { readonly [quality: number]: string | undefined } = {
  [BCQTCommon]: 'putongkabei/putongkabei',
  [BCQTRare]: 'xiyoukabei/xiyoukabei',
  [BCQTEpic]: 'shishikabei/shishikabei',
};
const FRAMES: { readonly [quality: number]: readonly [path: string, clip?: string] | undefined } = {
  [BCQTRare]: ['xiyoupz/xypz'],
  [BCQTEpic]: ['shishipz/sspz'],
};

/** Light for the rarest. */
function burst(parent: Node, path: string, then: () => void) {
  playUntil(addPassingSpine(parent), path, { clip: 'chaoxiyou', shareLeft: BURST_LEFT }, then);
}

function createBuildCard({ id, became }: CardEntry): DrawnCard | undefined {
  const quality = CardDataMgr.GetBuildCardData(id)?.Quality;
  const card = ViewUtil.createPrefabNode('prefabs/common/buildbigcardview')?.component(BuildBigCardComp);
  if (!card || quality === undefined) return undefined;
  card.enableTip = false;
  card.cardId = id;
  card.isNew = !became;
  const isLegend = quality >= BCQTLegend;
  const showFrame = () => {
    const [path, clip] = isLegend ? ['ssrpz/cxypz', 'biankuang'] : (FRAMES[quality] ?? []);
    const { node } = card;
    if (path) playLoop(addPassingSpine(node, node.children.length - 1), `UI/gouzhuzhaomu/${path}`, clip);
  };
  return {
    node: card.node,
    glow: `UI/gouzhuzhaomu/${isLegend ? 'ssrkabei/ssrkabei' : (GLOWS[quality] ?? 'xiyoupz/xypz')}`,
    celebrate() {
      card.enableTip = true;
      if (isLegend) burst(card.node, 'UI/gouzhuzhaomu/ssrcx/ssrcx', showFrame);
      else showFrame();
    },
    dazzle: isLegend ? BURST_LIGHT : TURN_LIGHT,
    convert() {
      card.convertItem = became;
    },
  };
}

function createHero({ id, became }: CardEntry): DrawnCard | undefined {
  const hero = UserDataMgr.heroData.getHeroById(id);
  const card = hero && ViewUtil.createPrefabNode('prefabs/win/recruit/recruitHero')?.component(RecruitHeroComp);
  if (!card) return undefined;
  card.hero = hero;
  card.enableTipsShow(false);
  card.isNew = true;
  const isSuperRare = HeroDataMgr.isSuperRare(id);
  const showFrame = () => {
    const frame = addPassingSpine(card.node);
    card.insertShanGuangEff(frame.node);
    playLoop(frame, 'UI/shenlingzhaomu/cxypz/cxypz', 'biankuang');
  };
  return {
    node: card.node,
    glow: `UI/shenlingzhaomu/${isSuperRare ? 'cxykb/cxykb' : 'ptkb/ptkb'}`,
    celebrate() {
      card.enableTipsShow(true);
      if (isSuperRare) burst(card.nodeItem ?? card.node, 'UI/shenlingzhaomu/cxycx/cxycx', showFrame);
    },
    dazzle: isSuperRare ? BURST_LIGHT : TURN_LIGHT,
    convert() {
      if (!became) return;
      card.convertItem = became;
      card.isNew = false;
    },
  };
}

const HEROES: DrawKind = {
  category: RCTHero,
  gate: 'UI/shenlingzhaomu/slzm/slzm',
  crossing: 0.16,
  back: { picture: 'battle/hero/back', width: 186, height: 260 },
  turn: 'UI/shenlingzhaomu/fanka/fanka',
  keepsTurn: false,
  fadeSeconds: 0.2,
  buttons: { middle: -44, again: 162, back: -237 },
  single: { x: -50, y: 35 },
  createCard: createHero,
};
const CARDS: DrawKind = {
  category: RCTBuildCard,
  gate: 'UI/gouzhuzhaomu/gzzm/gzzm',
  crossing: 0.18,
  back: { picture: 'base/card/bg_tongyongcard', width: 183, height: 246 },
  turn: 'UI/gouzhuzhaomu/gouzhufanka/gouzhufanka',
  keepsTurn: true,
  fadeSeconds: 0.4,
  buttons: { middle: 15, again: 219, back: -181 },
  single: { x: 9, y: -60 },
  createCard: createBuildCard,
};

/** Where heroes and cards are called, by category. */
export const GATES: { readonly [category: number]: string | undefined } = {
  [RCTHero]: HEROES.gate,
  [RCTBuildCard]: CARDS.gate,
};

export function drawKindOf(reason: gamedef.ItemChangeReason): DrawKind {
  if (reason === ICR_HERO_RECRUIT) return HEROES;
  // Skins have no views here: their places turn out empty.
  return reason === ICR_SKIN_RECRUIT ? { ...CARDS, createCard: () => undefined } : CARDS;
}
