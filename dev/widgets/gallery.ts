/*
 * Turns named prefabs into tabs, shows the chosen one in the panel and collects what the sheets
 * report. A sheet holds no reference to its gallery: say searches the whole world for one, and
 * without a gallery the text is dropped.
 */
import { Component, type Node, type Prefab, stage } from '#engine';
import { WarningIconType } from '#src/shell/gameEnum.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { Reporter } from '../reporter.ts';

/** Shows one sheet of widgets at a time, by the name of its tab. */
export class Gallery extends Reporter {
  tabs!: TabGroup;
  /**
   * The key becomes the tab's label, and the prefab travels as params until onTab receives it.
   */
  sheets: Record<string, Prefab> = {};
  private sheet: Node | undefined;

  override start() {
    const tabs = Object.entries(this.sheets).map(([label, params], value) => ({
      label,
      value,
      params,
      needWarning: true,
    }));
    // Registered before init, so that a change raised while the tabs are set up is not missed.
    this.tabs.node.on('onTabChanged', this.onTab, this);
    this.tabs.init(tabs);
    this.tabs.setWarningActive(1, WarningIconType.Warning);
    this.tabs.setWarningActive(2, WarningIconType.New);
  }

  private onTab(value: number, sheet: Prefab) {
    this.tabs.setWarningActive(value);
    this.sheet?.destroy();
    this.sheet = sheet.instantiate();
    this.node.child('panel')?.addChild(this.sheet);
  }
}

export class Sheet extends Component {
  protected say(text: string) {
    stage.world.componentBelow(Gallery)?.say(text);
  }
  /** Reports each such event of a widget. */
  protected hear({ node }: Component, event: string) {
    // Joins name and value, so a counter set to 20 reads "valueChanged 20".
    node.on(event, (value: unknown) => this.say(`${event} ${value}`), this);
  }
}
