/*
 * Lays out number labels, red dots, a strip of rewards and locked mode tiles, and keeps the
 * changing ones in motion. MarksSheet sets up the locks and the number once in start, then a
 * repeated tick drives the rest from a single counter. Marks supplies the nodes, and both sides
 * share TILES, so a lock is told the same size as the tile it covers.
 */
import { asset, Layout, ref, Sprite } from '#engine';
import { ModeLock, RedDot, RoundButton, Text, WarningDot } from '#kit';
import { cmsg, gameconf } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { FuncOpenComponet } from '#src/ui/display/funcOpenComponet.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { LayoutComp } from '#src/ui/spare/layoutComp.ts';
import { Line } from './choices.tsx';
import { Sheet } from './gallery.ts';

const STRANGER = 200_001;
/**
 * Width and height of a tile. As constant tuples they can be spread into the two size arguments of
 * setData, which a plain number array could not.
 */
const TILES = [
  [270, 330],
  [158, 202],
] as const;

class MarksSheet extends Sheet {
  seconds!: NumLabel;
  rewards!: LayoutComp;
  locks!: FuncOpenComponet[];
  private count = 0;

  override start() {
    // The first mode that asks for more than level 1; a mode without LevelReq counts as 0. If none
    // asks for more, the first mode stands in.
    const late = ModeDataMgr.Modes.find(({ LevelReq = 0 }) => LevelReq > 1) ?? ModeDataMgr.Modes[0];
    this.locks[0].setData(late.ModeId, ...TILES[0]);
    this.locks[1].setData(ModeDataMgr.GUIDE_MODE, ...TILES[1]);
    this.seconds.setOriginData('battle/ui/{0}_{1}', 45);
    this.seconds.init(0, -2, 'y');
    // Called once by hand so that there is something to see before the first interval has passed.
    this.tick();
    this.schedule(this.tick, 1);
  }
  private tick() {
    this.seconds.num = ++this.count;
    const chat_message = { channel: gameconf.ChatChannelType.ChatChannelPrivate, sender: { user_id: STRANGER } };
    // Odd counts add a private message from the stranger and even counts clear what is unread from
    // him, so the state flips with each tick.
    if (this.count % 2) SocialDataMgr.instance.addChatMsg(cmsg.CNotifyChatMessage.create({ chat_message }));
    else SocialDataMgr.instance.clearUnRead(STRANGER);
    const items = [100_099, 100_088, 10_034].map((item_id) => ({ item_id, count: this.count }));
    // The strip changes its length: count 1 leaves two items, count 2 leaves one, and count 3
    // starts again with three.
    this.rewards.initLayout(items.slice(this.count % items.length));
  }
}

/** What only shows something. */
export function Marks() {
  const [seconds, rewards] = [ref(NumLabel), ref(LayoutComp)];
  const locks = TILES.map(() => ref(FuncOpenComponet));
  return (
    <node>
      <MarksSheet seconds={seconds} rewards={rewards} locks={locks} />
      <Line y={310} title="数字">
        <node width={100}>
          <NumLabel ref={seconds} showZero />
        </node>
        <Text text="这行字在手机上大四号" addFontSize={4} />
      </Line>
      <Line y={185} title="红点">
        <RoundButton picture="lobby/ui/12" label="总是">
          <RedDot />
        </RoundButton>
        <RoundButton picture="lobby/ui/3" label="有私聊时">
          <WarningDot warningType={UserDataWarningType.privateOthermessage} />
        </RoundButton>
        <node height={118}>
          <Layout kind="row" spacing={16} fit="width" />
          <LayoutComp ref={rewards} mTemplateItem={asset('prefab', 'prefabs/common/item')} />
        </node>
      </Line>
      <Line y={-110} title="未开放">
        {TILES.map(([width, height], i) => (
          <node width={width} height={height}>
            <Sprite picture={asset('picture', `kit/mode_${i + 1}`)} />
            <ModeLock ref={locks[i]} />
          </node>
        ))}
      </Line>
    </node>
  );
}
