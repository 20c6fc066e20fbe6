import { Component, type Label, type Node } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { showVoiceLines } from './voiceLines.ts';

enum Tab {
  Story,
  Lines,
}

/** What a skin has to tell, under two tabs: its story, and what the hero says in it. */
export class SkinTexts extends Component {
  tabGroup!: TabGroup;
  storyNode!: Node;
  storyTitle!: Label;
  story!: Label;
  /** The list of the lines, which are so wide. */
  dubNode!: Node;
  dubWidth = 460;

  private skinId = 0;
  /** Whose lines are listed. */
  private spokenId = 0;

  override onLoad() {
    this.tabGroup.node.on('onTabChanged', this.onTabChanged, this);
    this.tabGroup.init([
      { label: words_ch.derodetail_tab_4, value: Tab.Story },
      { label: words_ch.skin_lines, value: Tab.Lines },
    ]);
  }

  /** Tells the story at once; the lines follow when their tab is chosen. A skin that the table lacks changes nothing. */
  show(skinId: number) {
    const skin = HeroDataMgr.getHeroSkinData(skinId);
    if (!skin) return;
    this.skinId = skinId;
    this.storyTitle.text = skin.StoryTitle ?? '';
    this.story.text = skin.Story ?? '';
  }

  private onTabChanged(tab: Tab) {
    this.storyNode.active = tab === Tab.Story;
    this.dubNode.active = tab === Tab.Lines;
    if (tab === Tab.Story || this.spokenId === this.skinId) return;
    this.spokenId = this.skinId;
    showVoiceLines(this.dubNode, this.skinId, this.dubWidth);
  }
}
