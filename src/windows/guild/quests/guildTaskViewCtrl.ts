import { GuildTabCtrl } from '../own/guildTabCtrl.ts';

/** Holds the guild's quests of the day. */
export class GuildTaskViewCtrl extends GuildTabCtrl {
  protected readonly prefab = 'prefabs/win/guild/guildTaskView';
}
