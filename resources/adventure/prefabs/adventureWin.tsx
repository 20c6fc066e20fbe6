/*
 * Builds the adventure window: a backdrop, a row of four tiles with moving pictures, and a header
 * with the way back. The refs are made first, then given both to `AdventureWin` and to the nodes
 * they stand for, so the window's code can reach pictures and labels. Taps go the other way,
 * through `call` with the name of a method. Development builds get one more row of buttons, which
 * goes to `LockedWindows` instead.
 */
import { Animation, type Clip, call, Label, Layout, type Ref, ref, Skeleton } from '#engine';
import {
  colors,
  FillsParent,
  LoadedBackdrop,
  type PressProps,
  SmallButton,
  Text,
  WarningDot,
  WindowFrame,
  WindowHeader,
} from '#kit';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { AdventureWin } from '#src/windows/adventure/hub/adventureWin.ts';
import { LockedWindows } from '#src/windows/adventure/hub/lockedWindows.ts';
import { ModeSpine } from '#src/windows/lobby/modeSpine.ts';

/**
 * Four tiles with gaps of 50 make a row 4 * 270 + 3 * 50 = 1230 wide. The height is repeated in
 * the `ways` node, so change both together. Texts at y -190 stand 25 below a tile, whose foot is
 * at -165.
 */
const TILE = { width: 270, height: 330 };
/** The names and red dots would stand there before their pictures. */
const arrival: Clip = { name: 'enter', seconds: 0.3, moves: { '': { opacity: [0, [0.08, 0], [0.3, 255]] } } };

/**
 * `name` is more than a label for the node: it also completes the path of the moving picture, as
 * in `UI/adventure/wsqz`. Renaming a tile therefore loads another picture.
 */
type WayProps = { name: string; label: string; spine: Ref<ModeSpine>; onClick: PressProps['onClick'] };

/** A moving picture with its name on the dark foot. */
const Way = ({ name, label, spine, onClick, children }: WayProps & { children?: PressProps['children'] }) => (
  <node name={name} {...TILE}>
    <CommonBtn clicks={onClick} />
    <node name="spine">
      <Skeleton />
      <ModeSpine ref={spine} prefabPath={`UI/adventure/${name}`} arrival="enter" idle="animation" lockLoops />
    </node>
    <Text y={-121} text={label} size={30} color={colors.title} outline={2} />
    {children}
  </node>
);

/** Not part of the product. */
function ForDevelopers() {
  // Shared by the component and the three buttons below, which call its methods by name. Their row
  // reaches up to -408 + 30 = -378 and so stays clear of the status texts, which are centred at
  // -158 - 190 = -348.
  const locked = ref(LockedWindows);
  return (
    <node name="locked" y={-408} height={60}>
      <LockedWindows ref={locked} />
      <Layout kind="row" spacing={20} fit="width" />
      <SmallButton
        name="expeditions"
        label={words_ch.adventure_expeditions}
        onClick={call(locked, 'showExpeditions')}
      />
      <SmallButton name="treasury" label={words_ch.adventure_treasury} onClick={call(locked, 'showTreasury')} />
      <SmallButton name="spirit" label={words_ch.herospiritdetail_1} onClick={call(locked, 'showSpirit')} />
    </node>
  );
}

export default () => {
  const win = ref(AdventureWin);
  // The keys are the names of the props that `AdventureWin` receives through the spread, so they
  // must match on both sides. They need not match the tiles: `bkSpine` belongs to the tile
  // `baoku`.
  const spines = {
    wsqzSpine: ref(ModeSpine),
    yldSpine: ref(ModeSpine),
    ylyzSpine: ref(ModeSpine),
    bkSpine: ref(ModeSpine),
  };
  // Both labels stand in the same place under the tile `baoku` and would cover each other if both
  // showed a text. Nothing here chooses between them; `AdventureWin` is given both.
  const texts = { bkStatuText: ref(Label), bkComplete: ref(Label) };
  return (
    <WindowFrame name="adventureWin" growth={0.04} content={<AdventureWin ref={win} {...spines} {...texts} />}>
      <LoadedBackdrop picture="popup/bg_adventure" />
      <node name="panel">
        <FillsParent />
        <node name="ways" y={-158} height={330}>
          <Layout kind="row" spacing={50} fit="width" />
          <Animation clips={[arrival]} playOnLoad />
          <Way
            name="wsqz"
            label={words_ch.adventure_campaign}
            spine={spines.wsqzSpine}
            onClick={call(win, 'clickWsqz')}
          />
          <Way
            name="yld"
            label={words_ch.adventure_spirits}
            spine={spines.yldSpine}
            onClick={call(win, 'clickHeroSpirit')}
          >
            <WarningDot warningType={UserDataWarningType.heroSpiritRecruit} />
          </Way>
          <Way
            name="ylyz"
            label={words_ch.adventure_expeditions}
            spine={spines.ylyzSpine}
            onClick={call(win, 'clickYuanzheng')}
          />
          <Way
            name="baoku"
            label={words_ch.adventure_treasury}
            spine={spines.bkSpine}
            onClick={call(win, 'clickBaoku')}
          >
            <Text ref={texts.bkStatuText} y={-190} size={24} color={colors.gain} outline={2} />
            <Text ref={texts.bkComplete} y={-190} size={24} color={colors.value} outline={2} />
          </Way>
        </node>
        {import.meta.env.DEV && <ForDevelopers />}
      </node>
      <WindowHeader title={words_ch.adventure_title} onBack={call(win, 'onClose')} />
    </WindowFrame>
  );
};
