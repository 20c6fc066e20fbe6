/*
 * Fills one line of the guild's log with a picture for its kind, its age and its text. The text
 * may need a player who isn't known yet; the line then marks itself by `needRender`, and the panel
 * calls `refreshUI` again when players become known.
 */
import { assets, type Label, type RichText, type Sprite } from '#engine';
import type { gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { GuildLogLine } from './guildLogLine.ts';
import { agoText, guildLogText } from './logTexts.ts';

/** Something that has happened to the guild. */
export class GuildInfoLogItem extends GuildLogLine<gamedef.GuildLog> {
  /** Tells the kinds apart at a glance. */
  mark!: Sprite;
  lbTime!: Label;
  lbContent!: RichText;

  override refreshUI() {
    if (!this.mData) return;
    const { create_time, log_type, user_id_1 } = this.mData;
    this.mark.picture = assets.get(`kit/guild/log_${log_type}`, 'picture');
    this.lbTime.text = agoText(create_time, words_ch.GuildInfoLogItem);
    const text = guildLogText(this.mData, UserDataMgr.guildData.getEventUserInfos(user_id_1));
    // Only `undefined` means that the player is missing; an empty text counts as finished. A
    // level-up needs no player and so never waits.
    this.needRender = text === undefined;
    if (text !== undefined) this.lbContent.text = text;
  }
}
