/*
 * Builds the window for choosing a hero: the chosen hero on the left, a scrolling grid on the
 * right with tabs and filters above it, and the deck and confirm button below. The window
 * component takes the tab, filter, deck and confirm calls. Two helper components share the work:
 * one gets the deck's name area and preview row, the other the nodes that differ between game
 * modes. The chosen hero's panel and the badge go to both the window and the mode component, so a
 * change to either affects both users.
 */
import {
  asset,
  call,
  FingerReach,
  InputBlocker,
  Label,
  Layout,
  Node,
  type Ref,
  RichText,
  ref,
  Sprite,
  Toggle,
} from '#engine';
import {
  ChosenHero,
  colors,
  DeckRow,
  ForceToggles,
  HERO_SIZE,
  HeroTabs,
  PickWindow,
  PlainButton,
  PrimaryButton,
  ScrollList,
  Text,
  WaitingView,
} from '#kit';
import { DirectorType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { SelectBuildItemComp } from '#src/ui/cards/selectBuildItemComp.ts';
import { FocusType, GuidePromptComp } from '#src/ui/guide/guidePromptComp.ts';
import { ForceFilter } from '#src/ui/heroes/forceFilter.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { DeckPreview } from '#src/windows/battlewin/pick/deckPreview.ts';
import { HeroPanel } from '#src/windows/battlewin/pick/heroPanel.ts';
import { PickFrame } from '#src/windows/battlewin/pick/pickFrame.ts';
import { PickModeView } from '#src/windows/battlewin/pick/pickModeView.ts';
import { SelectHeroInfo } from '#src/windows/battlewin/pick/selectHeroInfo.ts';
import { SelectHeroWaitingView } from '#src/windows/battlewin/pick/selectHeroWaitingView.ts';
import { SelectHeroWin } from '#src/windows/battlewin/pick/selectHeroWin.ts';

/**
 * Cells have the hero's full size, so a row needs four hero widths plus three gaps of 12, and this
 * must fit the list's width.
 */
const GRID = { itemWidth: HERO_SIZE.width, itemHeight: HERO_SIZE.height, spacingx: 12, spacingy: 12, column: 4 };
/**
 * Used for the list's node and for the scroll list in it, so both agree. Inside the panel of 880
 * by 626 it leaves 16 at each side and 18 above and below.
 */
const LIST = { width: 848, height: 590 };
/**
 * Spread onto the guide component inside the hero list. Its ref goes to the mode component, which
 * can therefore reach the hint without going through the window.
 */
const FACTION_HINT = {
  pid: 20001,
  isFinished: true,
  focusType: FocusType.rect,
  arrowDirection: DirectorType.right,
  offsetx: 400,
};
/**
 * Heights of the row above the grid and the row below it; the tabs, filters and bosses share the
 * first, the deck's name and both buttons the second.
 */
const [HEAD_Y, FOOT_Y] = [330, -388];

/**
 * A small note with a force icon and a seat text beside the chosen hero. It starts inactive, and
 * so does the quality node inside it, so showing the badge alone does not show the quality.
 */
function Badge({ ref: badge }: { ref: Ref<SelectHeroInfo> }) {
  const parts = { qualityNode: ref(Node), forceIcon: ref(Sprite), seatLabel: ref(Label) };
  return (
    <node name="badge" active={false} x={-716} y={296} width={104} height={128}>
      <Sprite picture={asset('picture', 'kit/note')} />
      <SelectHeroInfo ref={badge} {...parts} />
      <node y={18} width={64} height={64}>
        <Sprite ref={parts.forceIcon} />
      </node>
      <Text ref={parts.seatLabel} y={-36} size={24} color={colors.title} />
      <node ref={parts.qualityNode} name="quality" active={false} scaleX={0.88} scaleY={1.08} />
    </node>
  );
}

export default () => {
  const win = ref(SelectHeroWin);
  // These go to the window component under the same names. changeBtn is the node around the
  // button, not the button itself, and starts inactive, so the whole button appears with its node.
  const parts = {
    frame: ref(PickFrame),
    selectNode: ref(Node),
    builtTab: ref(Toggle),
    commonTab: ref(Toggle),
    forceFilter: ref(ForceFilter),
    ctrl: ref(ListViewCtrl),
    heroPanel: ref(HeroPanel),
    deckPreview: ref(DeckPreview),
    changeBtn: ref(Node),
    badge: ref(SelectHeroInfo),
    modeView: ref(PickModeView),
    waitingView: ref(SelectHeroWaitingView),
  };
  // Refs for the deck component alone. The name area lies inside the selection node, but the
  // preview row lies outside it, after the waiting view, so hiding the selection does not hide an
  // open preview.
  const deck = { nameArea: ref(Node), nameLabel: ref(Label), row: ref(SelectBuildItemComp) };
  // Nodes whose visibility or content depends on the mode. The bosses, the figures and the faction
  // prompt start inactive, while the force filters and the list start visible; a mode that needs
  // bosses has to make room, since they use the same end of the head row as the filters.
  const mode = {
    forceNode: ref(Node),
    bossArea: ref(Node),
    bossRow: ref(Node),
    figureArea: ref(Node),
    kingRow: ref(Node),
    promptNode: ref(Node),
    prompt: ref(RichText),
    factionHint: ref(GuidePromptComp),
    listNode: ref(Node),
  };
  // One pair of callbacks serves the whole tab pair: a change of toggle leads to filterHeros, a
  // click to onTabClick. The window reads the two tabs through builtTab and commonTab.
  const tab = { onToggle: call(win, 'filterHeros'), onClick: call(win, 'onTabClick') };
  // The right side keeps common edges: the grid's panel, 880 wide around x 336, spans -104 to 776.
  // In the foot row the deck's name takes -104 to 296, the change button 311 to 461 and the
  // confirm button 516 to 776. The boss row is anchored at 776 and the king row at 784, so both
  // grow to the left as heads are added.
  return (
    <PickWindow name="selectHeroWin" frame={parts.frame}>
      <SelectHeroWin ref={win} {...parts} />
      <DeckPreview ref={parts.deckPreview} {...deck} />
      <PickModeView ref={parts.modeView} {...mode} heroPanel={parts.heroPanel} badge={parts.badge} />
      <node ref={parts.selectNode} name="selection">
        <ChosenHero ref={parts.heroPanel} x={-450} y={-30} />
        <Badge ref={parts.badge} />
        <HeroTabs built={parts.builtTab} common={parts.commonTab} x={66} y={HEAD_Y} {...tab} />
        <node ref={mode.forceNode} x={634} y={HEAD_Y}>
          <ForceToggles ref={parts.forceFilter} onToggle={call(win, 'onToggle')} />
        </node>
        <node ref={mode.bossArea} name="bosses" active={false} x={776} y={HEAD_Y} anchorX={1}>
          <Layout kind="row" spacing={14} align="center" fit="width" countScale />
          <Text text={words_ch.selectHero_bosses} size={22} color={colors.title} outline={2} />
          <node ref={mode.bossRow} scaleX={0.56} scaleY={0.56}>
            <Layout kind="row" spacing={14} fit="width" />
          </node>
        </node>
        <node name="heroes" x={336} y={-21} width={880} height={626}>
          <Sprite picture={asset('picture', 'kit/panel')} />
          <node ref={mode.listNode} {...LIST}>
            <ScrollList ref={parts.ctrl} {...LIST} list={GRID}>
              <GuidePromptComp ref={mode.factionHint} {...FACTION_HINT} />
            </ScrollList>
          </node>
        </node>
        <node ref={deck.nameArea} name="currentDeck" x={96} y={FOOT_Y} width={400} height={66}>
          <Sprite picture={asset('picture', 'kit/note')} />
          <FingerReach />
          <Text x={-178} anchorX={0} text={words_ch.selectHero_deck} size={22} color={colors.soft} />
          <Text ref={deck.nameLabel} x={54} width={260} height={40} box="clip" size={26} color={colors.title} />
        </node>
        <node ref={parts.changeBtn} active={false} x={386} y={FOOT_Y}>
          <PlainButton
            name="changeDeck"
            label={words_ch.btl_replace}
            width={150}
            onClick={call(win, 'changeDeckClick')}
          />
        </node>
        <PrimaryButton
          name="confirmHero"
          label={words_ch.confirm}
          x={646}
          y={FOOT_Y}
          width={260}
          height={76}
          onClick={call(win, 'selectClick')}
        />
        <node ref={mode.figureArea} name="figures" active={false}>
          <node ref={mode.kingRow} x={784} y={413} anchorX={1}>
            <Layout kind="row" spacing={12} fit="width" />
          </node>
        </node>
        <node ref={mode.promptNode} name="factionPrompt" active={false} width={900} height={100}>
          <Sprite picture={asset('picture', 'kit/note')} />
          <node>
            <RichText ref={mode.prompt} size={34} color={colors.text} />
          </node>
        </node>
      </node>
      <WaitingView ref={parts.waitingView} />
      <DeckRow ref={deck.row} name="deckPreview" active={false} x={254} y={-268} scaleX={0.95} scaleY={0.95}>
        <InputBlocker />
      </DeckRow>
    </PickWindow>
  );
};
