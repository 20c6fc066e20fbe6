/*
 * Lays out a view of one skin: the scene behind, a column of names and icons at the left, a plate
 * of texts at the right. Refs are made first and given both to the window component and to the
 * nodes, so the component reaches its labels and icons without looking them up by name. The
 * header's back button ends in the component's onClose.
 */
import { asset, call, Label, Layout, ref, Sprite } from '#engine';
import { AtSide, Compose, colors, FillsParent, SkinScene, SkinTales, Text, WindowFrame, WindowHeader } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { ComposeViewComp } from '#src/ui/items/composeViewComp.ts';
import { BookSkinDetailInfoWin } from '#src/windows/collection/books/bookSkinDetailInfoWin.ts';
import { SkinScene as SkinSceneComp } from '#src/windows/collection/skins/skinScene.ts';
import { SkinTexts } from '#src/windows/collection/skins/skinTexts.ts';

/**
 * Width of the texts on the plate. The plate itself is 60 wider, 416 + 60 = 476, which leaves 30
 * on either side of the column.
 */
const COLUMN = 416;

export default () => {
  const win = ref(BookSkinDetailInfoWin);
  // The keys are the window component's property names, because this object is spread onto it; a
  // renamed key has to change there too. The node behind composeComp starts inactive and stays
  // hidden until something activates it.
  const parts = {
    scene: ref(SkinSceneComp),
    qualityIcon: ref(Sprite),
    forceIcon: ref(Sprite),
    skinName: ref(Label),
    bookName: ref(Label),
    texts: ref(SkinTexts),
    composeComp: ref(ComposeViewComp),
  };
  return (
    <WindowFrame name="bookSkinDetailInfoWin" growth={0} content={<BookSkinDetailInfoWin ref={win} {...parts} />}>
      <node name="panel">
        <FillsParent />
        <SkinScene ref={parts.scene} />
        <node name="names" anchorX={0} width={200}>
          <AtSide left={70} top={130} />
          <Layout kind="column" spacing={16} align="center" fit="height" />
          <Text ref={parts.bookName} size={24} color={colors.soft} outline={1.5} addFontSize={2} />
          <node width={56} height={56}>
            <Sprite ref={parts.forceIcon} />
          </node>
          <Text ref={parts.skinName} size={38} lineHeight={46} align="center" color={colors.title} outline={2} />
          <node width={90} height={38}>
            <Sprite ref={parts.qualityIcon} />
          </node>
        </node>
        <node name="plate" anchorY={1} width={COLUMN + 60}>
          <AtSide right={40} top={130} />
          <Sprite picture={asset('picture', 'kit/panel')} />
          <Layout kind="column" padding={{ top: 24, bottom: 30 }} fit="height" />
          <SkinTales ref={parts.texts} width={COLUMN} />
        </node>
        <Compose ref={parts.composeComp} y={-380} active={false} />
      </node>
      <WindowHeader title={words_ch.skinBook_title} onBack={call(win, 'onClose')} />
    </WindowFrame>
  );
};
