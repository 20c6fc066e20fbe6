/*
 * Lays out the screen where cards are drawn, once or several at a time. `DrawOfferView` makes the
 * refs for prices, pictures and the countdown, gives them to the `DrawOffer` component and spreads
 * them over two `DrawButton`s and the nodes round them. The refs of the component and of both
 * buttons come from the caller, as do the handlers for clicks. What depends on the offer, such as
 * the faces of the buttons, has no content here and is reached through the refs.
 */
import { type Attributes, asset, Label, Layout, Node, type Ref, ref, Sprite, Widget } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { SecondTapGuard } from '#src/ui/controls/secondTapGuard.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { DrawOffer } from '#src/windows/recruit/drawOffer.ts';
import { RoundButton } from './buttons.tsx';
import { colors } from './colors.ts';
import { AtSide, FillsParent } from './frame.tsx';
import { FixedPicture, LoadedPicture } from './loadedPicture.tsx';
import { Press } from './press.tsx';
import { RedDot } from './redDot.tsx';
import { Text } from './text.tsx';
import { TabsPlace } from './window.tsx';

/**
 * Shared by the area that is pressed, the face and the node that holds the mark, so that the three
 * coincide.
 */
const BUTTON = { width: 288, height: 96 };
/**
 * How far each button's middle is from the centre. At 200 the middles are 400 apart, and buttons
 * 288 wide leave 112 between them. The countdown and the prompt use it too, to stay above their
 * buttons.
 */
const APART = 200;

type DrawProps = {
  name: string;
  x: number;
  button: Ref<CommonBtn>;
  /**
   * Gets no picture here; the offer's component holds the same ref.
   */
  face: Ref<Sprite>;
  icon: Ref<RuntimeImg>;
  count: Ref<Label>;
  onClick: Attributes<CommonBtn>['clicks'];
  /** Hangs at the corner. */
  mark?: Ref<Node>;
};

/**
 * The pill with the price spans -78 to -38 and so straddles the button's lower edge at -48. Icon
 * and count stand in a row that fits its content, which keeps the pair centred for a short or a
 * long number. Without `mark` no red dot is made.
 */
const DrawButton = ({ name, x, button, face, icon, count, onClick, mark }: DrawProps) => (
  <Press ref={button} name={name} x={x} {...BUTTON} hover="kit/buttonHover" onClick={onClick}>
    <node {...BUTTON}>
      <Sprite ref={face} />
    </node>
    <FixedPicture path="kit/pill" y={-58} width={132} height={40}>
      <node height={40}>
        <Layout kind="row" spacing={6} align="center" fit="width" />
        <LoadedPicture ref={icon} width={34} height={34} />
        <Text ref={count} size={24} color={colors.title} outline={1.5} />
      </node>
    </FixedPicture>
    {mark && (
      <node {...BUTTON}>
        <RedDot ref={mark} active={false} />
      </node>
    )}
  </Press>
);

export type DrawOfferProps = {
  ref: Ref<DrawOffer>;
  /**
   * Made by the caller, unlike the refs of the price and the face, and not passed on to
   * `DrawOffer` here.
   */
  singleBtn: Ref<CommonBtn>;
  multiBtn: Ref<CommonBtn>;
  onSingle: Attributes<CommonBtn>['clicks'];
  onMulti: Attributes<CommonBtn>['clicks'];
  /** Shows what can be drawn. */
  onPreview: Attributes<CommonBtn>['clicks'];
  /** Where other pictures and tabs are used. */
  look?: Pick<Attributes<DrawOffer>, 'art' | 'tabPrefab'>;
};

/** Tabs on the left, below two large buttons with their prices, and on the right a way to all that can be drawn. */
export function DrawOfferView(props: DrawOfferProps) {
  // `ref` is taken out as `offer`, because under its own name it would hide the function `ref`
  // that is called just below.
  const { ref: offer, singleBtn, multiBtn, onSingle, onMulti, onPreview, look } = props;
  // The keys are attributes of `DrawOffer` and are spread onto it as they are, so a key can be
  // renamed only together with the field there.
  const parts = {
    tabContainer: ref(Node),
    singleItemIcon: ref(RuntimeImg),
    singleItemCount: ref(Label),
    singleDrawIcon: ref(Sprite),
    multiItemIcon: ref(RuntimeImg),
    multiItemCount: ref(Label),
    multiDrawIcon: ref(Sprite),
    multiDrawPrompt: ref(Sprite),
    free_warning: ref(Node),
    freeNode: ref(Node),
    freeCountdownLabel: ref(Label),
  };
  // Renames the refs to what `DrawButton` calls them. Icon, count and face have to come from the
  // same draw, or a button would show the price of the other.
  const single = { icon: parts.singleItemIcon, count: parts.singleItemCount, face: parts.singleDrawIcon };
  const multi = { icon: parts.multiItemIcon, count: parts.multiItemCount, face: parts.multiDrawIcon };
  // The countdown and the prompt lie at 76, clear of the buttons' upper edge at 48: the countdown,
  // 40 high, begins at 56. Below, the pills reach 30 under the node's edge, so of the 80 at the
  // bottom 50 stay free. The countdown and the red dot are hidden at first.
  return (
    <node name="offer">
      <FillsParent />
      <DrawOffer ref={offer} {...parts} {...look} />
      <TabsPlace ref={parts.tabContainer}>
        <Layout kind="column" spacing={18} fit="height" />
      </TabsPlace>
      <node name="draws" height={96}>
        <Widget bottom={80} />
        {/* They lie where the lobby has the button that leads here. */}
        <SecondTapGuard />
        <DrawButton
          name="single"
          x={-APART}
          button={singleBtn}
          onClick={onSingle}
          mark={parts.free_warning}
          {...single}
        />
        <DrawButton name="multi" x={APART} button={multiBtn} onClick={onMulti} {...multi} />
        <node ref={parts.freeNode} name="countdown" active={false} x={-APART} y={76} height={40}>
          <Sprite picture={asset('picture', 'kit/pill')} />
          <Layout kind="row" spacing={10} padding={{ left: 20, right: 20 }} align="center" fit="width" />
          <Text text={words_ch.recruit_free_countdown} size={22} color={colors.soft} outline={1.5} />
          <Text ref={parts.freeCountdownLabel} size={24} color={colors.gain} outline={1.5} />
        </node>
        <node x={APART} y={76} width={300} height={44}>
          <Sprite ref={parts.multiDrawPrompt} />
        </node>
      </node>
      <node width={100} height={108}>
        <AtSide right={70} bottom={74} />
        <RoundButton name="icon_tan" picture="lobby/ui/9" label={words_ch.RecruitCardWin} onClick={onPreview} />
      </node>
    </node>
  );
}
