/*
 * Builds the loading screen and ties its parts together by refs. Main is handed the refs of the
 * progress view and of the failure node, which are bound further down in the same tree, so it can
 * work with both without searching for them. The failure node starts inactive and covers the
 * screen with a dialog once it is switched on. The dialog's button leads back to the load method
 * of Main.
 */
import { asset, call, Node, ref, Sprite, Widget } from '#engine';
import { Backdrop, colors, Dialog, FillsParent, PrimaryButton, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { Main } from '#src/windows/launch/main.ts';
import { HotUpdateView } from '#src/windows/launch/update/hotUpdateView.ts';
import GameTitle from '../prefabs/common/gameTitle.tsx';
import HotUpdate from '../prefabs/common/hotUpdateView.tsx';

/** What players see while the game loads. It needs no table. */
export default () => {
  const main = ref(Main);
  const progress = ref(HotUpdateView);
  const failure = ref(Node);
  return (
    <node>
      <Main ref={main} hotUpdateView={progress} failure={failure} />
      <Backdrop picture="resruntime/popup/bg_lobby" dim={0.25} />
      <GameTitle />
      <node name="notice" height={24}>
        <Widget bottom={12} />
        <Text text={words_ch.healthyGaming} size={17} color={colors.quiet} />
      </node>
      <HotUpdate ref={progress} />
      <node ref={failure} name="failure" active={false}>
        <FillsParent />
        <Sprite picture={asset('picture', 'base/baseui/black_bg')} />
        <Dialog
          title={words_ch.l_prompt}
          buttons={<PrimaryButton label={words_ch.loadFailed_retry} onClick={call(main, 'load')} />}
        >
          <Text y={30} text={words_ch.loadFailed} size={24} />
          <Text y={-12} text={words_ch.loadFailed_hint} size={18} color={colors.quiet} />
        </Dialog>
      </node>
    </node>
  );
};
