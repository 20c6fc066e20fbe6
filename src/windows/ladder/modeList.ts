import { Component, type Layout, type Node, type ScrollView } from '#engine';
import { gameconf } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { ModeDataComp } from './modeDataComp.ts';

const { MGTLadder, MGTNormal, MGTArena } = gameconf.ModeGameType;
/** So much taller than the list. */
const LINE_OVERHANG = 100;

/** The modes at the left of the ladder window. Its node emits "pick" with the button that was tapped. */
export class ModeList extends Component {
  scrollView!: ScrollView;
  /** What scrolls: the buttons with their frame and line. */
  sheet!: Node;
  ladderBtnLayout!: Layout;
  selectedBorder!: Node;
  line!: Node;

  private readonly buttons: ModeDataComp[] = [];

  /** Ladders whose season runs, then casual modes, then the arena. */
  build() {
    for (const type of [MGTLadder, MGTNormal, MGTArena])
      for (const modeId of ModeDataMgr.getModeIdsByGameType(type) ?? []) this.addButton(modeId, type === MGTLadder);
    this.ladderBtnLayout.layoutNow();
    this.sheet.height = this.ladderBtnLayout.node.height;
    this.line.height = this.sheet.height + LINE_OVERHANG;
  }

  /** The button of that mode; without a mode the tutorial's kind; else the first. */
  defaultFor(wanted: number): ModeDataComp | undefined {
    const isGuided = !UserDataMgr.instance.guideData.isFinishAll;
    const fits = ({ modeId }: ModeDataComp) =>
      wanted ? modeId === wanted : isGuided && ModeDataMgr.is1v1Normal(modeId);
    return this.buttons.find(fits) ?? this.buttons[0];
  }

  mark(selected: ModeDataComp) {
    // The first choice is the opener's, and may lie beyond the view.
    if (!this.selectedBorder.active) this.scrollTo(selected);
    for (const button of this.buttons) button.selected = button === selected;
    this.selectedBorder.active = true;
    this.selectedBorder.y = this.ladderBtnLayout.node.y + selected.node.y;
  }

  /** The list stays at its top for the upper half of the buttons. */
  private scrollTo({ node }: ModeDataComp) {
    this.scrollView.scrollTo(0, node.y > 0 ? 1 : 0);
  }

  private addButton(modeId: number, isLadder: boolean) {
    const season = isLadder ? ModeDataMgr.getCurrentLadderSeason(ModeDataMgr.getLadderTypeByMode(modeId)) : undefined;
    if (ModeDataMgr.getModeByid(modeId)?.IsHide || (isLadder && !season)) return;
    const button = ViewUtil.createPrefabNode('prefabs/win/ladder/ladderButton')?.component(ModeDataComp);
    if (!button) return;
    Object.assign(button, { modeId, ladderSeason: season, selected: false });
    button.node.name = `mode ${modeId}`;
    button.node.on('click', () => this.node.emit('pick', button), this);
    this.ladderBtnLayout.node.addChild(button.node);
    this.buttons.push(button);
  }
}
