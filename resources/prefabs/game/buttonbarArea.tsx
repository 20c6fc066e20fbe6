/*
 * Builds the controls of a battle: a question with its prompt, time bar and choices, and a column
 * of buttons in the lower right corner. `ButtonbarArea` gets refs to these parts, and the buttons
 * call back into it by method name. The bar, the prompt plate, the time bar, the choices and the
 * four buttons start inactive, so each needs to be switched on, and the bar as well, before it is
 * seen.
 */
import { asset, call, Layout, Node, type Ref, RichText, ref, Sprite, Widget } from '#engine';
import { colors, type ElementProps, FillsParent, PlainButton, Press, PrimaryButton } from '#kit';
import { ButtonbarArea } from '#src/battle/views/controls/buttonbarArea.ts';
import { PromptPlate } from '#src/battle/views/controls/promptPlate.ts';
import { TimeBar } from '#src/battle/views/controls/timeBar.ts';
import { WidgetPlatform } from '#src/shell/view/widgetPlatform.ts';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import Timebar from './timebar.tsx';

/**
 * The column's own place agrees with its widget's margins at this size: 675 + 220 / 2 = 785 is 15
 * short of the right edge at 800, and -315 - 230 / 2 = -430 is 20 above the lower edge at -450.
 */
const SCREEN = { width: 1600, height: 900 };
/**
 * Three buttons of 70 at a distance of 80 take 2 * 80 + 70 = 230, the height of the column.
 */
const BUTTON = { width: 220, height: 70 };
/** From the top. */
const BUTTON_Y = [80, 0, -80] as const;

/** In the lower right corner. Its buttons take their places by `barButton`. */
export const ButtonColumn = ({ children, ...node }: ElementProps & { ref?: Ref<Node> }) => (
  <node name="buttons" x={675} y={-315} width={220} height={230} {...node}>
    <WidgetPlatform right={15} rightPc={15} bottom={20} bottomPc={20} />
    {children}
  </node>
);
/**
 * Place 0 is the top: `barButton('cancel_btn', 1)` gives y 0 and a size of 220 by 70. Whether the
 * button starts active is left to the caller.
 */
export const barButton = (name: string, place: 0 | 1 | 2) => ({ name, y: BUTTON_Y[place], ...BUTTON });

/** As large as the screen: the question stands above the hand, the buttons in the lower right corner. */
export default ({
  ref: area = ref(ButtonbarArea),
  children,
  ...place
}: ElementProps & { ref?: Ref<ButtonbarArea> } = {}) => {
  // The keys are attribute names of `ButtonbarArea`, because the object is spread into it whole.
  // `area` falls back to a new ref when the caller passes none, since the buttons need a target
  // for `call` in either case.
  const parts = {
    bar: ref(Node),
    timebar: ref(TimeBar),
    promptPlate: ref(PromptPlate),
    confirm: ref(CommonBtn),
    cancel: ref(CommonBtn),
    endComboNode: ref(CommonBtn),
    endTurnNode: ref(CommonBtn),
    multiSelect: ref(Node),
  };
  // Kept out of `parts`, since it goes to `PromptPlate` and not to `ButtonbarArea`.
  const prompt = ref(RichText);
  // Ending the turn and ending the combo both take place 2, so they would cover each other if both
  // were active.
  const button = (...place: Parameters<typeof barButton>) => ({ ...barButton(...place), active: false });
  return (
    <node name="buttonbarArea" {...SCREEN} {...place}>
      <FillsParent />
      <ButtonbarArea ref={area} {...parts} />
      <node ref={parts.bar} name="bar" active={false} {...SCREEN}>
        <FillsParent />
        <node name="question" x={65} y={-176}>
          <Widget bottom={274} />
          <node name="promptPlate" active={false} y={46} width={560} height={48}>
            <Sprite picture={asset('picture', 'kit/battle/prompt')} />
            <PromptPlate ref={parts.promptPlate} prompt={prompt} />
            <node name="prompt" y={1}>
              <RichText ref={prompt} color={colors.title} align="center" />
            </node>
          </node>
          <Timebar ref={parts.timebar} active={false} enableShake />
          <node ref={parts.multiSelect} name="multiSelect" active={false} y={116} height={66}>
            <Layout kind="row" spacing={20} fit="width" />
          </node>
        </node>
        <ButtonColumn>
          <PrimaryButton
            ref={parts.confirm}
            {...button('confirm_btn', 0)}
            label={words_ch.confirm}
            onClick={call(area, 'onConfirm')}
          />
          <PlainButton
            ref={parts.cancel}
            {...button('cancel_btn', 1)}
            label={words_ch.cancel}
            onClick={call(area, 'onCancel')}
          />
          <PlainButton
            ref={parts.endTurnNode}
            {...button('end_turn_btn', 2)}
            label={words_ch.btl_endTurn}
            onClick={call(area, 'onEndTurn')}
          />
          <Press
            ref={parts.endComboNode}
            {...button('endcombo_btn', 2)}
            picture="battle/operate/end_btn_0"
            hover="kit/buttonHover"
            onClick={call(area, 'onEndCombo')}
          />
        </ButtonColumn>
      </node>
      {children}
    </node>
  );
};
