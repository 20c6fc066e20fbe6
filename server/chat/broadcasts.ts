// What the server itself tells everybody. It runs across the top of their screens.
import { gameconf, type gamedef } from '#proto';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import type { Account } from '../account.ts';
import { writeMemberLog } from '../guild/guilds.ts';
import { itemRow } from '../possessions.ts';
import type { Session } from '../session.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';
import { type Line, lineOf, post, speakerOf } from './lines.ts';

export type BroadcastKind = 'rank' | 'shutdown';

const { ChatMsgVipUserOnline, ChatMsgRecruitHero, ChatMsgRecruitBuildCard } = gameconf.ChatMsgType;
const { ChatMsgRankUserOnline, ChatMsgStopServer } = gameconf.ChatMsgType;
const { GuildMemberLogGetHero, GuildMemberLogGetBuildCard } = gameconf.GuildMemberLogType;
const { ITCardHero, ITCardBuild } = gameconf.ItemType;

const CELEBRATED_VIP_LEVEL = 8;
/** Whoever is back sooner had only lost the line. */
const SECONDS_TO_BE_MISSED = 30;
const LADDER_RANKING = 1;
/** Nobody should read of a card that he has yet to turn over. */
const SECONDS_OF_SUSPENSE = { start: 7, card: 3 };
const SECONDS_TO_BROADCAST = 6;

const broadcast = (world: World, line: Line) =>
  post(world.accounts.values(), {
    channel: gameconf.ChatChannelType.ChatChannelSystem,
    send_time: world.clock.now,
    is_marquee: true,
    ...line,
  });

/** Tells everybody, and the drawer's guild, of the super-rare heroes and the legendary cards among what he has drawn. */
export function praiseDraw(world: World, drawer: Account, drawn: readonly ItemPack[]) {
  const items = drawn.map(({ Id }) => itemRow(Id));
  const ids = (type: gameconf.ItemType) =>
    items.flatMap((item) => (item.ItemType === type ? (item.EffectId ?? 0) : []));
  const rarityOf = (id: number) => rows('heroes', 'HeroCardConf').find((row) => row.Id === id)?.Rarity;
  const qualityOf = (id: number) => rows('cards', 'BuildCardConf').find((row) => row.Id === id)?.Quality;
  const heroes = ids(ITCardHero).filter((id) => rarityOf(id) === gameconf.HeroRarityType.HRTSuperRare);
  const cards = ids(ITCardBuild).filter((id) => qualityOf(id) === gameconf.BuildCardQualityType.BCQTLegend);
  const tell = (msg_type: gameconf.ChatMsgType, param: Line['param'], log: Partial<gamedef.GuildMemberLog>) =>
    world.clock.after(SECONDS_OF_SUSPENSE.start + SECONDS_OF_SUSPENSE.card * drawn.length, () => {
      broadcast(world, { msg_type, sender: speakerOf(drawer), param });
      writeMemberLog(world, drawer.data.user.user_id, log);
    });
  if (heroes.length)
    tell(
      ChatMsgRecruitHero,
      { heroes: heroes.map((id) => ({ id })) },
      { log_type: GuildMemberLogGetHero, hero_ids: heroes },
    );
  if (cards.length)
    tell(
      ChatMsgRecruitBuildCard,
      { build_cards: cards.map((id) => ({ id })) },
      { log_type: GuildMemberLogGetBuildCard, build_cards: cards },
    );
}

/** Tells the others that an active VIP of a high level has come. */
export function welcomeVip({ account, world }: Session) {
  const { level, active_time } = account.data.vip_info;
  if (!active_time || level < CELEBRATED_VIP_LEVEL) return;
  if (account.lastSeen !== undefined && world.clock.now < account.lastSeen + SECONDS_TO_BE_MISSED) return;
  const others = [...world.accounts.values()].filter((other) => other !== account);
  const channel = gameconf.ChatChannelType.ChatChannelWorld;
  post(others, lineOf(world, account, { channel, msg_type: ChatMsgVipUserOnline }));
}

/** The broadcasts for which a small world gives no occasion. */
export function announce(world: World, kind: BroadcastKind, { data }: Account, rank = 1) {
  if (kind === 'shutdown') return broadcast(world, { msg_type: ChatMsgStopServer });
  const param = { ranking_list_type: LADDER_RANKING, rank };
  broadcast(world, { msg_type: ChatMsgRankUserOnline, sender: speakerOf({ data }), param });
}

export function announceSoon({ account, world }: Session, kind: BroadcastKind) {
  world.clock.after(SECONDS_TO_BROADCAST, () => announce(world, kind, account));
}
