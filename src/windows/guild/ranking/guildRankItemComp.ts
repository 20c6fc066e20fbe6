/*
 * Paints one guild as a row of the ranking and tells its listeners when it is selected. The event
 * carries the row itself, from which a listener can read the id.
 */
import { Component, type Label, type Node, type Sprite } from '#engine';
import type { cmsg } from '#proto';
import type { NumLabel } from '#src/ui/display/numLabel.ts';
import { showPlace } from '#src/ui/player/rankPlace.ts';

export type RankedGuild = Omit<cmsg.CRespGuildRankList_GuildInfo, '$type'>;

/** A guild in the ranking. */
export class GuildRankItemComp extends Component {
  selectedNode!: Node;
  nameLabel!: Label;
  guildLevel!: Label;
  guildMemberCount!: Label;
  rankLabel!: NumLabel;
  topRankSp!: Sprite;
  /** For a guild without a place. */
  noRank!: Label;

  /**
   * Stays 0 until setData has run, so a row should be filled before it can be selected.
   */
  private id = 0;

  get guildId(): number {
    return this.id;
  }
  set selected(isSelected: boolean) {
    this.selectedNode.active = isSelected;
  }

  select() {
    this.node.emit('select', this);
  }

  /**
   * Can be called again to reuse the row for newer data. The member count reads like 12/20, and a
   * rank of 0 stands for a guild without a place.
   */
  setData({ guild_id, name, level, member_count, max_member_count, rank }: RankedGuild) {
    this.id = guild_id;
    this.nameLabel.text = name;
    this.guildLevel.text = String(level);
    this.guildMemberCount.text = `${member_count}/${max_member_count}`;
    showPlace({ rankNumNode: this.rankLabel, topRankSp: this.topRankSp, rankLabel: this.noRank }, rank);
  }
}
