import { TabHolder } from '#src/ui/tabHolder.ts';
import type { GuildTaskView } from './guildTaskView.ts';

/** Holds the guild's quests of the day. */
export class GuildTaskViewCtrl extends TabHolder<GuildTaskView> {
  protected readonly prefab = 'prefabs/win/guild/guildTaskView';
}
