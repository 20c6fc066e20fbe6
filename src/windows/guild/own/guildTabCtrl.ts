import { TabHolder } from '#src/ui/tabHolder.ts';
import { TabView } from '#src/ui/tabView.ts';

/**
 * What a tab of the own guild's window shows: the component at the root of its prefab, which fills the window's panel
 * by a `Widget`. `open` comes once, and `refresh` each further time the tab is chosen; `onDisable` tells that it is left.
 */
export abstract class GuildTabView extends TabView<[]> {}

/**
 * A tab's place in that window. `init` shows the view and makes it the first time, `hide` hides it, `updateView`
 * refreshes it. The window has asked for members, applications, recruits and stock when it opened: a view waits for
 * the store's events.
 */
export abstract class GuildTabCtrl<View extends GuildTabView = GuildTabView> extends TabHolder<View> {}
