/*
 * Builds a dialog over a dimmed backdrop. The Retry component sits inside it and is joined to the
 * button both ways: it holds the button's ref, and a click calls its onRetry.
 */
import { Button, call, ref } from '#engine';
import { Backdrop, colors, Dialog, PrimaryButton, Text } from '#kit';
import { Retry } from '#src/windows/retry/retry.ts';

/** The game can't start: says so and offers to try again. */
export default () => {
  const retry = ref(Retry);
  const button = ref(Button);
  return (
    <node>
      <Backdrop picture="resruntime/popup/bg_lobby" dim={0.5} />
      <Dialog title="提示" buttons={<PrimaryButton ref={button} label="重试" onClick={call(retry, 'onRetry')} />}>
        <Retry ref={retry} button={button} />
        <Text y={30} text="游戏数据没有加载完整" size={24} />
        <Text y={-12} text="请检查网络，然后再试一次" size={18} color={colors.quiet} />
      </Dialog>
    </node>
  );
};
