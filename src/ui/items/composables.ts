// Heroes, skins and build cards as things that are made of fragments.
import { gameconf, type MessageId, ProtoBufId } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { askFirst } from '../window/askFirst.ts';

const { ITCardBuild, ITCardHero, ITSkinHero } = gameconf.ItemType;

/**
 * Carries all that ComposeViewComp needs, so that one control can serve three kinds: request sends
 * the message, and answer is the id by which the reply is matched to it.
 */
export type Composable = {
  id: number;
  name: string;
  cost: ItemPack;
  /** Of the items that stand for such a thing. */
  itemType: gameconf.ItemType;
  request: () => void;
  answer: MessageId;
};

/**
 * The part that hero, skin and build card rows have in common.
 */
type Row = { Id: number; Name: string; ComposeReqItem?: readonly ItemPack[] };

/** Nothing for a row that is missing or has no cost. */
function composable(row: Row | undefined, kind: Omit<Composable, 'id' | 'name' | 'cost'>): Composable | undefined {
  // Only the first cost entry counts; a missing or empty list gives undefined.
  const cost = row?.ComposeReqItem?.[0];
  return row && cost && { id: row.Id, name: row.Name, cost, ...kind };
}

/**
 * The id is bound into request here, so a confirmation given later still asks for this hero,
 * whatever is shown by then.
 */
export const composableHero = (id: number) =>
  composable(HeroDataMgr.getHeroCard(id), {
    itemType: ITCardHero,
    request: () => WebSocketMgr.instance.ReqComposeHeroCard(id),
    answer: ProtoBufId.CMSG_CRESPCOMPOSEHEROCARD,
  });

export const composableSkin = (id: number) =>
  composable(HeroDataMgr.getHeroSkinData(id), {
    itemType: ITSkinHero,
    request: () => WebSocketMgr.instance.ReqComposeHeroSkin(id),
    answer: ProtoBufId.CMSG_CRESPCOMPOSEHEROSKIN,
  });

export const composableCard = (id: number) =>
  composable(CardDataMgr.GetBuildCardData(id), {
    itemType: ITCardBuild,
    request: () => WebSocketMgr.instance.ReqComposeBuildcard(id),
    answer: ProtoBufId.CMSG_CRESPCOMPOSEBUILDCARD,
  });

/** Asks before the fragments are spent. */
export function askToCompose({ cost, name, request }: Composable, callback = request) {
  // A fragment without a row leaves a gap in the question, but it is still asked. The callback
  // replaces the plain request when the caller has to track the sending, as ComposeViewComp does.
  const fragment = ItemDataMgr.getItemDataById(cost.Id)?.Name ?? '';
  const question = StringUtils.Format(words_ch.compose_confirm, cost.Count, fragment, name);
  askFirst(question, callback);
}
