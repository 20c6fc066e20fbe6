/*
 * Builds the recruit window: a loaded backdrop, a gate animation, a title picture, the draw offer
 * and a header. RecruitWin gets the changeable parts by ref, while clicks on the offer come back
 * to its `singleRecruit`, `multiRecruit` and `showRecruitDetail`.
 */
import { call, Label, Node, ref, Skeleton } from '#engine';
import {
  colors,
  DrawOfferView,
  FillsParent,
  LoadedBackdrop,
  LoadedPicture,
  Text,
  WindowFrame,
  WindowHeader,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { DrawOffer } from '#src/windows/recruit/drawOffer.ts';
import { RecruitWin } from '#src/windows/recruit/recruitWin.ts';

export default () => {
  const win = ref(RecruitWin);
  // The two draw buttons are made inside DrawOfferView, which takes their refs as props, so
  // RecruitWin reaches them without going through `offer`. `title` and `backNode` reach into the
  // header the same way.
  const parts = {
    bg: ref(RuntimeImg),
    titleImg: ref(RuntimeImg),
    title: ref(Label),
    effNode: ref(RuntimeSpine),
    offer: ref(DrawOffer),
    singleBtnNode: ref(CommonBtn),
    multiBtnNode: ref(CommonBtn),
    backNode: ref(CommonBtn),
    content: ref(Node),
    disable: ref(Node),
  };
  // `content` and `disable` are separate nodes, so either can be switched without the other;
  // `disable` starts inactive. The header comes last and draws over the panel.
  return (
    <WindowFrame name="recruitWin" growth={0.04} content={<RecruitWin ref={win} {...parts} />}>
      <LoadedBackdrop ref={parts.bg} />
      <node name="panel">
        <FillsParent />
        <node name="gate" y={20}>
          <Skeleton />
          <RuntimeSpine ref={parts.effNode} />
        </node>
        <LoadedPicture ref={parts.titleImg} y={290} width={420} height={110} />
        <node ref={parts.content} name="content">
          <FillsParent />
          <DrawOfferView
            ref={parts.offer}
            singleBtn={parts.singleBtnNode}
            multiBtn={parts.multiBtnNode}
            onSingle={call(win, 'singleRecruit')}
            onMulti={call(win, 'multiRecruit')}
            onPreview={call(win, 'showRecruitDetail')}
          />
        </node>
        <node ref={parts.disable} name="underWay" active={false} y={-330}>
          <Text text={words_ch.recruit_underWay} size={30} color={colors.title} outline={2} />
        </node>
      </node>
      <WindowHeader title="" heading={parts.title} onBack={call(win, 'onClose')} back={parts.backNode} />
    </WindowFrame>
  );
};
