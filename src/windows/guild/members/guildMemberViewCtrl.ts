import { TabHolder } from '#src/ui/tabHolder.ts';
import type { GuildMemberView } from './guildMemberView.ts';

/** Holds the members, the applications and the recruits. */
export class GuildMemberViewCtrl extends TabHolder<GuildMemberView> {
  protected readonly prefab = 'prefabs/win/guild/guildMemberView';
}
