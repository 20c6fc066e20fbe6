import { GuildTabCtrl } from '../own/guildTabCtrl.ts';
import type { GuildMemberView } from './guildMemberView.ts';

/** Holds the members, the applications and the recruits. */
export class GuildMemberViewCtrl extends GuildTabCtrl<GuildMemberView> {
  protected readonly prefab = 'prefabs/win/guild/guildMemberView';
}
