/*
 * Lays out the 1v1 hero pick window: the own side on the left, the enemy side on the right, the
 * chosen hero between them, and the confirm and ban buttons at the foot. One builder makes both
 * side columns and mirrors them by the sign of x. The refs are made first and then handed both to
 * the controller component and to the nodes that fill them, so the controller gets its nodes
 * directly. Clicks go the other way, through call, to the controller.
 */
import { asset, call, Label, Node, type Ref, ref, Sprite } from '#engine';
import {
  BanButton,
  ChosenHero,
  colors,
  HERO_SIZE,
  PickBanner,
  PickWindow,
  PrimaryButton,
  ScrollList,
  Text,
  UserHead,
  Versus,
  WaitingView,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { HeroPanel } from '#src/windows/battlewin/pick/heroPanel.ts';
import { PickFrame } from '#src/windows/battlewin/pick/pickFrame.ts';
import { SelectHeroWaitingView } from '#src/windows/battlewin/pick/selectHeroWaitingView.ts';
import { SelectHeroWinBest1v1 } from '#src/windows/battlewin/pick/selectHeroWinBest1v1.ts';
import { SeriesSide } from '#src/windows/battlewin/pick/seriesSide.ts';

/**
 * Goes into the grid, which reserves the space for a hero, and to SeriesSide as its scale. Both
 * need the same value, or heroes and cells no longer match in size.
 */
const SCALE = 0.88;
/**
 * Two scaled heroes and the gap of 7 must fit the list width of 400 - 28 = 372.
 */
const GRID = {
  itemWidth: HERO_SIZE.width * SCALE,
  itemHeight: HERO_SIZE.height * SCALE,
  spacingx: 7,
  spacingy: 6,
  column: 2,
};
/**
 * A column reaches from 386 to 786 on its side (586 less and plus half of 400), which leaves 772
 * in the middle for the chosen hero.
 */
const [SIDE_X, SIDE_WIDTH, FOOT_Y] = [586, 400, -404];

type SideProps = { ref: Ref<SeriesSide>; isEnemy?: boolean };

/** A player with his wins, and below him his heroes. */
function Side({ ref: side, isEnemy }: SideProps) {
  const parts = {
    head: ref(UserHeadComp),
    nameLabel: ref(Label),
    winLabel: ref(Label),
    stateImg: ref(Sprite),
    ctrl: ref(ListViewCtrl),
  };
  // The three values belong together: the prefix handed to SeriesSide, the picture behind the
  // player and the colour of his name. Without isEnemy the own set is taken.
  const [prefix, ground, ink] = isEnemy ? ['enemy_', 'kit/sideEnemy', 0xffb5b5] : ['hero_', 'kit/sideOwn', 0xb4d4ff];
  return (
    <node name={isEnemy ? 'enemySide' : 'ownSide'} x={isEnemy ? SIDE_X : -SIDE_X}>
      <SeriesSide ref={side} {...parts} prefix={prefix} scale={SCALE} />
      <node name="player" y={336} width={SIDE_WIDTH} height={68}>
        <Sprite picture={asset('picture', ground)} />
        <UserHead ref={parts.head} x={-164} scaleX={0.56} scaleY={0.56} />
        <Text ref={parts.nameLabel} x={-126} y={14} anchorX={0} widest={200} size={22} color={ink} outline={1.5} />
        <Text ref={parts.winLabel} x={-126} y={-15} anchorX={0} size={22} color={colors.value} outline={1.5} />
        <node name="state" x={134} scaleX={0.9} scaleY={0.9}>
          <Sprite ref={parts.stateImg} sizeMode="own" />
        </node>
      </node>
      <node name="heroes" y={-74} width={SIDE_WIDTH} height={744}>
        <Sprite picture={asset('picture', 'kit/panel')} />
        <ScrollList ref={parts.ctrl} width={SIDE_WIDTH - 28} height={724} list={GRID} />
      </node>
    </node>
  );
}

export default () => {
  const win = ref(SelectHeroWinBest1v1);
  // The whole object is spread onto the controller, so each key here is also the name of a
  // property there and has to be renamed in both places.
  const parts = {
    frame: ref(PickFrame),
    selectNode: ref(Node),
    own: ref(SeriesSide),
    enemy: ref(SeriesSide),
    heroPanel: ref(HeroPanel),
    confirmBtn: ref(CommonBtn),
    banNode: ref(Node),
    banBanner: ref(Node),
    banBtn: ref(CommonBtn),
    waitingView: ref(SelectHeroWaitingView),
  };
  return (
    <PickWindow name="selectHeroWinBest1v1" frame={parts.frame}>
      <SelectHeroWinBest1v1 ref={win} {...parts} />
      <node ref={parts.selectNode} name="selection">
        <ChosenHero ref={parts.heroPanel} isPlain y={10} height={724} />
        <node ref={parts.banNode} name="bans" active={false}>
          <Versus />
        </node>
        <Side ref={parts.own} />
        <Side ref={parts.enemy} isEnemy />
        <PrimaryButton
          ref={parts.confirmBtn}
          name="confirmHero"
          label={words_ch.confirm}
          y={FOOT_Y}
          width={260}
          height={76}
          onClick={call(win, 'selectClick')}
        />
        <BanButton ref={parts.banBtn} name="banHero" active={false} y={FOOT_Y} onClick={call(win, 'onClickBanHero')} />
        <PickBanner ref={parts.banBanner} text={words_ch.ban_hero} />
      </node>
      <WaitingView ref={parts.waitingView} />
    </PickWindow>
  );
};
