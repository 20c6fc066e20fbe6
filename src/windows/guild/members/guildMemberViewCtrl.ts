import { GuildTabCtrl } from '../own/guildTabCtrl.ts';

/** Holds the members, the applications and the recruits. */
export class GuildMemberViewCtrl extends GuildTabCtrl {
  protected readonly prefab = 'prefabs/win/guild/guildMemberView';
}
