// Who stands where in the detail of a match: the record's owner on the left, his foes on the right.
import type { cmsg, gamedef } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { FigureZSZB, GameFigure } from '#src/shell/gameEnum.ts';

export type Detail = Pick<cmsg.CRespGameRecordDetailInfo_GameRecordDetail, 'mode_id' | 'user_detail' | 'bon1v1_record'>;
/** A player of the match as a row shows him; also what the owner's own record tells of him. */
export type Player = Omit<cmsg.CRespGameRecordDetailInfo_GameRecordPlayer, '$type' | 'avatar_data'>;
export type Columns = { boss?: Player; left: Player[]; right: Player[] };

const PLACES_ON_THE_LEFT = 4;
const { ShenWang, ShenWei, MoWang, MoWei, Abandon } = FigureZSZB;

/** `own` is the owner, whose row among the players it takes the place of. */
export function columnsOf({ mode_id, user_detail, bon1v1_record }: Detail, own: Player): Columns {
  if (ModeDataMgr.isZSZB(mode_id)) return byIdentity(user_detail);
  const others = user_detail.filter(({ user_id }) => user_id !== own.user_id);
  if (ModeDataMgr.isBattleBoss(mode_id)) return byForce(others, own);
  if (ModeDataMgr.isBest1V1(mode_id)) return byGame(bon1v1_record, others, own);
  return bySide([own], others, own);
}

function byForce(others: readonly Player[], own: Player): Columns {
  const boss = others.find((one) => one.is_boss);
  const sorted = others.filter((one) => one !== boss).sort((a, b) => b.hero_force - a.hero_force);
  const isMate = ({ hero_force }: Player) => hero_force === own.hero_force;
  const inOrder = [own, ...sorted.filter(isMate).reverse(), ...sorted.filter((one) => !isMate(one))];
  const left = inOrder.splice(0, PLACES_ON_THE_LEFT - Number(!!boss));
  return { boss, left, right: inOrder };
}

function byIdentity(players: readonly Player[]): Columns {
  const those = (figure: FigureZSZB) => players.filter(({ ori_figure }) => ori_figure === figure);
  const [first, second] = those(Abandon).map((one) => [one]);
  return {
    left: [...those(ShenWang), ...those(ShenWei), ...(second ?? [])],
    right: [...those(MoWang), ...those(MoWei), ...(first ?? [])],
  };
}

/** Each game has a row on either side. */
function byGame(games: readonly gamedef.BON1v1BattleRecord[], others: readonly Player[], own: Player): Columns {
  const played = games.flatMap(({ user_data }) => user_data);
  const inGame = (player: Player, { is_escaped: is_escape, ...game }: gamedef.BON1v1BattleRecord_UserData) => ({
    ...player,
    ...game,
    is_escape,
  });
  const isOwn = ({ user_id }: gamedef.BON1v1BattleRecord_UserData) => user_id === own.user_id;
  return bySide(
    played.filter(isOwn).map((game) => inGame(own, game)),
    played.filter((game) => !isOwn(game)).flatMap((game) => others.map((other) => inGame(other, game))),
    own,
  );
}

function bySide(ownRows: readonly Player[], others: readonly Player[], own: Player): Columns {
  const isFoe = ({ figure }: Player) => figure === GameFigure.AllEnemy || figure !== own.figure;
  return { left: [...ownRows, ...others.filter((one) => !isFoe(one))], right: others.filter(isFoe) };
}
