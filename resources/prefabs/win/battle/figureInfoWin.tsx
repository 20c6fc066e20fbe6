/*
 * Builds a window with one king on each side and, in the middle, the player's own figure over a
 * panel of five selectable goals. The refs are made first and given both to the window component
 * and to the elements, which ties the two together. A click on a goal box calls selectFigure on
 * the window component, which also holds the title sprite and the text that belong to the goals.
 * The kings and the own figure have components of their own, reached through the same refs.
 */
import { asset, call, Label, Layout, Node, type Ref, RichText, ref, Sprite } from '#engine';
import { colors, LoadedPicture, PickWindow, Press, Text } from '#kit';
import { FigureZSZB } from '#src/shell/gameEnum.ts';
import { CheckBox } from '#src/ui/controls/checkBox.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { FigureInfoWin } from '#src/windows/battlewin/pick/figureInfoWin.ts';
import { KingChoice } from '#src/windows/battlewin/pick/kingChoice.ts';
import { MyFigureComp } from '#src/windows/battlewin/pick/myFigureComp.ts';
import { PickFrame } from '#src/windows/battlewin/pick/pickFrame.ts';
import MyFigure from './myFigureView.tsx';

/**
 * These values also form picture names, such as hero_figure_ followed by the number, so each value
 * shown needs a picture of that name; changing the enum changes which pictures load.
 */
const { ShenWang, ShenWei, MoWang, MoWei, Abandon } = FigureZSZB;
/**
 * Shared by the box node and its press area so that the two stay the same size; the selection mark
 * adds 18 to each side length, giving 146 by 178 and a rim of 9 all round.
 */
const BOX = { width: 128, height: 160 };

/**
 * A king's column, used once at x -580 and once at 580. With a width of 384 it spans 388 to 772
 * from the centre, which leaves 28 free beside the goals panel ending at 360. The figure decides
 * the heading and the dimmed symbol, and is passed on to the component.
 */
function King({ ref: king, figure, x }: { ref: Ref<KingChoice>; figure: number; x: number }) {
  // The choosing node holds the dimmed symbol and the selecting caption as one group, so both can
  // be switched together; the hero's art takes the same middle area.
  const parts = { heroImg: ref(RuntimeImg), heroName: ref(Label), seatLabel: ref(Label), choosing: ref(Node) };
  return (
    <node name={`king${figure}`} x={x} y={-38} width={384} height={780}>
      <Sprite picture={asset('picture', 'kit/panel')} />
      <KingChoice ref={king} figure={figure} {...parts} />
      <node y={318} width={288} height={84}>
        <Sprite picture={asset('picture', `battle/zszb/f_text_${figure}`)} />
      </node>
      <node y={22} width={380} height={380}>
        <Sprite picture={asset('picture', 'kit/halo')} />
      </node>
      <node ref={parts.choosing} name="choosing">
        <node y={40} width={150} height={150} opacity={110}>
          <Sprite picture={asset('picture', `battle/hero/hero_figure_${figure}`)} />
        </node>
        <node y={-110}>
          <Sprite picture={asset('picture', 'battle/hero/selecting_hero')} sizeMode="own" />
        </node>
      </node>
      <LoadedPicture ref={parts.heroImg} name="art" y={22} width={344} height={479} />
      <Text ref={parts.heroName} y={-266} size={38} color={colors.title} outline={2} />
      <Text ref={parts.seatLabel} y={-326} size={28} color={colors.soft} />
    </node>
  );
}

/**
 * One selectable goal. The check box keeps the figure as a number, while the click passes it to
 * selectFigure as a string, so code that compares the two has to convert. Five boxes at full size
 * with four gaps of 6 need 664, which fits the 720 panel.
 */
function FigureBox({ figure, onClick }: { figure: number; onClick: ReturnType<typeof call> }) {
  // The mark starts inactive and is given to the check box as its selectedNode, so no goal looks
  // chosen when the window is built.
  const mark = ref(Node);
  return (
    <node name={`figureBox${figure}`} {...BOX} scaleX={0.8} scaleY={0.8}>
      <CheckBox boxValue={figure} selectedNode={mark} />
      <Press {...BOX} picture="popup/ladder/herohead_bgnormal" onClick={onClick}>
        <node width={104} height={104}>
          <Sprite picture={asset('picture', `battle/hero/hero_figure_${figure}`)} />
        </node>
        <node ref={mark} active={false} width={BOX.width + 18} height={BOX.height + 18}>
          <Sprite picture={asset('picture', 'kit/cardSelected')} />
        </node>
      </Press>
    </node>
  );
}

export default () => {
  const win = ref(FigureInfoWin);
  // The names here must match the window component's attributes, because the whole object is
  // spread onto it; a renamed key would leave that attribute unset.
  const parts = {
    frame: ref(PickFrame),
    myFigure: ref(MyFigureComp),
    godKing: ref(KingChoice),
    demonKing: ref(KingChoice),
    boxes: ref(Node),
    figureTitle: ref(Sprite),
    winDesc: ref(RichText),
  };
  return (
    <PickWindow name="figureInfoWin" frame={parts.frame}>
      <FigureInfoWin ref={win} {...parts} />
      <King ref={parts.godKing} figure={ShenWang} x={-580} />
      <King ref={parts.demonKing} figure={MoWang} x={580} />
      <MyFigure ref={parts.myFigure} y={350} />
      <node name="goals" y={-150} width={720} height={556}>
        <Sprite picture={asset('picture', 'kit/panel')} />
        <node ref={parts.boxes} y={142}>
          <Layout kind="row" spacing={6} align="center" fit="width" />
          {[ShenWang, ShenWei, MoWang, MoWei, Abandon].map((figure) => (
            <FigureBox figure={figure} onClick={call(win, 'selectFigure', String(figure))} />
          ))}
        </node>
        <node y={-14} width={288} height={84}>
          <Sprite ref={parts.figureTitle} />
        </node>
        <node x={-310} y={-78} anchorX={0} anchorY={1}>
          <RichText ref={parts.winDesc} size={30} lineHeight={44} maxWidth={640} color={colors.text} />
        </node>
      </node>
    </PickWindow>
  );
};
