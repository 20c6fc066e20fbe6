/*
 * Lays out the spirit recruiting window and joins it to its logic. The refs are made first, and
 * the same ref objects go both to the window component as fields and to the elements that fill
 * them, so the two sides meet without searching the tree. Presses on the offer and the header
 * travel back through call, which names the component's methods as strings.
 */
import { call, ref, Skeleton } from '#engine';
import { AtSide, DrawOfferView, FillsParent, LoadedBackdrop, WindowFrame, WindowHeader } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { DrawOffer } from '#src/windows/recruit/drawOffer.ts';
import { HeroSpiritRecuitWin } from '#src/windows/recruit/spirits/heroSpiritRecuitWin.ts';

const LOOK = { art: 'adventure/herospirit', tabPrefab: 'adventure/prefabs/herospirit/heroRecruitTab' };

export default () => {
  const win = ref(HeroSpiritRecuitWin);
  // The whole object is spread onto HeroSpiritRecuitWin, so each key must be the name of a field
  // there. The two button refs also go to DrawOfferView, which lets the window reach the very
  // buttons that the offer shows.
  const parts = {
    bg: ref(RuntimeImg),
    titleSpine: ref(RuntimeSpine),
    effNode: ref(RuntimeSpine),
    offer: ref(DrawOffer),
    singleBtnNode: ref(CommonBtn),
    multiBtnNode: ref(CommonBtn),
  };
  return (
    <WindowFrame name="heroSpiritRecruitWin" growth={0.04} content={<HeroSpiritRecuitWin ref={win} {...parts} />}>
      <LoadedBackdrop ref={parts.bg} />
      <node name="panel">
        <FillsParent />
        <node name="circle" y={40}>
          <Skeleton />
          <RuntimeSpine ref={parts.effNode} prefabPath="UI/zhyl/zhyl" prefabAnimateName="loop" prefabIsLoop />
        </node>
        <DrawOfferView
          ref={parts.offer}
          singleBtn={parts.singleBtnNode}
          multiBtn={parts.multiBtnNode}
          onSingle={call(win, 'singleRecruit')}
          onMulti={call(win, 'multiRecruit')}
          onPreview={call(win, 'showRecruitDetail')}
          look={LOOK}
        />
      </node>
      <WindowHeader title={words_ch.adventure_spirits} onBack={call(win, 'onClose')} />
      <node name="titleLight" y={413}>
        <AtSide left={250} />
        <Skeleton />
        <RuntimeSpine
          ref={parts.titleSpine}
          prefabPath="UI/zhyl_zi/zhyl_zi"
          prefabAnimateName="animation"
          prefabIsLoop
        />
      </node>
    </WindowFrame>
  );
};
