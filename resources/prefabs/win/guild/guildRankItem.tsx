/*
 * Builds a row of the guild ranking with place, level, name and member count. The whole row is one
 * Press, so a tap anywhere on it calls select on GuildRankItemComp. It can stand alone or be
 * placed inside another tree, as guildRankWin does for the player's own guild.
 */
import { asset, call, Label, Node, type NodeAttributes, type Ref, ref, Sprite } from '#engine';
import { colors, Press, placeRefs, RankPlace, Text } from '#kit';
import { GuildRankItemComp } from '#src/windows/guild/ranking/guildRankItemComp.ts';

export const RANK_ROW = { width: 780, height: 84 };
/** The name begins there, the others have their middle there. */
export const RANK_COLUMNS = { place: -324, level: -222, name: -150, members: 270 };

type Props = NodeAttributes & { ref?: Ref<GuildRankItemComp> };

/**
 * The incoming ref is renamed to row so that the imported ref function stays usable in here.
 * Without one, the row makes its own, and the empty default lets it be called with no argument.
 */
export default ({ ref: row = ref(GuildRankItemComp), ...place }: Props = {}) => {
  const labels = { nameLabel: ref(Label), guildLevel: ref(Label), guildMemberCount: ref(Label) };
  const standing = placeRefs();
  const selectedNode = ref(Node);
  // The caller's attributes are spread last and so win over the row's name and size.
  return (
    <node name="guildRankItem" {...RANK_ROW} {...place}>
      <GuildRankItemComp
        ref={row}
        {...labels}
        selectedNode={selectedNode}
        rankLabel={standing.rankNumNode}
        topRankSp={standing.topRankSp}
        noRank={standing.rankLabel}
      />
      <Press name="select" {...RANK_ROW} picture="kit/row" onClick={call(row, 'select')}>
        <node ref={selectedNode} active={false} {...RANK_ROW}>
          <Sprite picture={asset('picture', 'kit/rowOn')} />
        </node>
        <RankPlace refs={standing} x={RANK_COLUMNS.place} />
        <Text ref={labels.guildLevel} x={RANK_COLUMNS.level} size={26} color={colors.value} />
        <Text ref={labels.nameLabel} x={RANK_COLUMNS.name} anchorX={0} size={26} color={colors.title} />
        <Text ref={labels.guildMemberCount} x={RANK_COLUMNS.members} size={24} />
      </Press>
    </node>
  );
};
