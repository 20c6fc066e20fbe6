/*
 * Builds the window that presents a hero design: a picture at the side and a sheet with the name,
 * story, values, spell text and two buttons. Refs made for each call are set on the controls and
 * handed to `HeroDesignInfoWin`, which thereby reaches them, while clicks go back to its methods
 * by name. The sheet has two contents for the same space, the story and the design details, and
 * the details start out inactive.
 */
import { asset, call, Label, Layout, Node, RichText, ref, Sprite } from '#engine';
import {
  AsideScene,
  AtSide,
  AttributePlate,
  Backdrop,
  colors,
  PlainButton,
  PrimaryButton,
  ScrollArea,
  SignedValue,
  Text,
  WindowFrame,
  WindowHeader,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { HeroDesignInfoWin } from '#src/windows/workshop/design/heroDesignInfoWin.ts';

const SHEET = { width: 600, height: 620 };
/**
 * Width of the text on the sheet, which leaves 80 of the 600 for the margins. The scroll area is
 * 24 wider than its text, and the two buttons with their gap take 230 + 24 + 230 = 484, so a
 * smaller value has to be checked against them.
 */
const INNER = 520;

export default () => {
  const win = ref(HeroDesignInfoWin);
  // The keys are the prop names of `HeroDesignInfoWin` and must keep their spelling, such as
  // `stengthBg`. Each attribute needs a pair, a sprite for the icon and a `NumLabel` for the
  // digits, and both go to the same plate below.
  const parts = {
    heroImg: ref(RuntimeImg),
    forceSp: ref(Sprite),
    heroNameLabel: ref(Label),
    storyLabel: ref(Label),
    startBtn: ref(CommonBtn),
    previewBtn: ref(CommonBtn),
    statLabel: ref(Label),
    infoNode: ref(Node),
    spellDesc: ref(RichText),
    stengthBg: ref(Sprite),
    speedBg: ref(Sprite),
    intellectBg: ref(Sprite),
    stengthLabel: ref(NumLabel),
    speedLabel: ref(NumLabel),
    intellectLabel: ref(NumLabel),
    atkLabel: ref(Label),
    hpLabel: ref(Label),
  };
  // Heights on the sheet are tightly fitted. The details hang from their top edge at 206 and take
  // 44 + 14 + 56 + 14 + 196 = 324, with the row of plates counted at its scaled height, 40 * 1.4.
  // They thus end at -118, just above the status text, which is 70 high around -160.
  return (
    <WindowFrame name="heroDesignInfoWin" growth={0.04} content={<HeroDesignInfoWin ref={win} {...parts} />}>
      <Backdrop picture="popup/bg/bg" />
      <AsideScene ref={parts.heroImg} shift={-330} />
      <node name="panel" y={-37} {...SHEET}>
        <AtSide right={60} />
        <Sprite picture={asset('picture', 'kit/letter')} />
        <node y={248} height={48}>
          <Layout kind="row" spacing={12} align="center" fit="width" />
          <node width={44} height={44}>
            <Sprite ref={parts.forceSp} />
          </node>
          <Text ref={parts.heroNameLabel} size={36} color={colors.title} />
        </node>
        <Text
          ref={parts.storyLabel}
          y={38}
          width={INNER}
          height={330}
          box="wrap"
          valign="top"
          size={28}
          lineHeight={48}
        />
        <node ref={parts.infoNode} name="design" active={false} y={206} anchorY={1} width={INNER}>
          <Layout kind="column" spacing={14} align="start" fit="height" countScale />
          <node height={44}>
            <Layout kind="row" spacing={26} align="center" fit="width" />
            <SignedValue label={parts.atkLabel} picture="kit/attack" />
            <SignedValue label={parts.hpLabel} picture="kit/health" />
          </node>
          <node height={40} scaleX={1.4} scaleY={1.4}>
            <Layout kind="row" spacing={20} align="center" fit="width" />
            <AttributePlate icon={parts.stengthBg} digits={parts.stengthLabel} />
            <AttributePlate icon={parts.speedBg} digits={parts.speedLabel} />
            <AttributePlate icon={parts.intellectBg} digits={parts.intellectLabel} />
          </node>
          <ScrollArea width={INNER + 24} height={196}>
            <node>
              <RichText ref={parts.spellDesc} size={26} lineHeight={38} maxWidth={INNER} />
            </node>
          </ScrollArea>
        </node>
        <Text
          ref={parts.statLabel}
          y={-160}
          width={INNER}
          height={70}
          box="wrap"
          align="center"
          size={24}
          color={colors.gain}
        />
        <node y={-244} height={66}>
          <Layout kind="row" spacing={24} fit="width" />
          <PlainButton
            ref={parts.previewBtn}
            name="preview"
            label={words_ch.heroDesign_preview_label2}
            width={230}
            onClick={call(win, 'clickPreview')}
          />
          <PrimaryButton
            ref={parts.startBtn}
            name="start"
            label={words_ch.herodesign_enter}
            width={230}
            onClick={call(win, 'clickStart')}
          />
        </node>
      </node>
      <WindowHeader title={words_ch.heroDesignInfo_title} onBack={call(win, 'onClose')} />
    </WindowFrame>
  );
};
