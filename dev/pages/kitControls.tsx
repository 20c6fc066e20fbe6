/*
 * Puts buttons, tabs, text fields, sliders and meters on one page and passes what they report to a
 * `Reporter`, which is given the text line in the top row. `controls` makes its refs first and
 * hands each one both to the element that fills it and to the component that uses it. Handlers are
 * bound through `call` with a ref and a method name. The button for taking the reward goes to
 * `Reward.take` instead, which changes elements elsewhere on the page.
 */
import { type Children, Component, call, instantiate, Label, Layout, Node, ref, ToggleGroup, Widget } from '#engine';
import {
  Avatar,
  BackButton,
  Backdrop,
  CloseButton,
  CurrencyPill,
  colors,
  FillsParent,
  Heading,
  Meter,
  PillButton,
  PlainButton,
  PrimaryButton,
  RedDot,
  RoundButton,
  SignButton,
  SlideBar,
  SmallButton,
  Text,
  TextField,
  ToggleTab,
} from '#kit';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { Reporter } from '../reporter.ts';

/** Changes what the elements show, as news from the server does. */
class Reward extends Component {
  /**
   * These are filled from the refs that `controls` passes in the markup. The `!` holds only as
   * long as `<Reward>` is given all six.
   */
  title!: Label;
  amount!: Label;
  level!: Label;
  head!: UserHeadComp;
  dot!: Node;
  button!: CommonBtn;
  /**
   * The amount and level elements get no text in the markup, so their first values come from here,
   * as do the ids of the head.
   */
  override onLoad() {
    this.amount.text = '128400';
    this.level.text = '27';
    this.head.headId = 0;
    this.head.borderId = 0;
  }
  /**
   * Runs from a click on the very button it then disables. The values are fixed, not added up: the
   * amount goes from 128400 to 128900 and the level from 27 to 28, and a second call would leave
   * everything as it is.
   */
  take() {
    this.title.text = '恭喜升级';
    this.amount.text = '128900';
    this.level.text = '28';
    // This is the dot on the first round button. The dots on the tabs have no ref and stay.
    this.dot.active = false;
    this.button.interactable = false;
    this.button.labelstring = '已领取';
  }
}

/**
 * The width is fixed, so a row spans from -760 to 760 whatever it holds. Elements that need more
 * than 1520 units together with their spacing would run over the edge.
 */
const Row = ({ y, spacing = 24, children }: { y: number; spacing?: number; children: Children }) => (
  <node x={-760} y={y} anchorX={0} width={1520} height={110}>
    <Layout kind="row" spacing={spacing} align="center" />
    {children}
  </node>
);

function controls() {
  // The refs are still empty here and are filled when the tree is instantiated. Each must be
  // placed on exactly the element meant, since `Reward` reads them without a check.
  const reporter = ref(Reporter);
  const said = ref(Label);
  const reward = ref(Reward);
  const [title, amount, level] = [ref(Label), ref(Label), ref(Label)];
  const head = ref(UserHeadComp);
  const dot = ref(Node);
  const take = ref(CommonBtn);
  // The binding takes the ref, not the component, so it can be made before the `Reporter` exists.
  // The method name is plain text, and renaming the method means changing it here too.
  const click = (name: string) => call(reporter, 'onClick', name);
  const toggle = (name: string) => call(reporter, 'onToggle', name);
  // Disabled buttons get a handler like the others, so a press that did get through would show in
  // the report line. Each `ToggleGroup` shares a node with its tabs, which keeps the row and the
  // column apart, and in both one tab starts as on. The meters run from 0.02 to 1 to show both
  // ends of the range; `i % 2` gives the first and third a colour of their own and leaves the
  // other two with the default.
  return (
    <node width={1600} height={900}>
      <FillsParent />
      <Reporter ref={reporter} said={said} />
      <Reward ref={reward} title={title} amount={amount} level={level} head={head} dot={dot} button={take} />
      <Backdrop picture="popup/bg/bg" dim={0.3} />
      <Row y={400}>
        <Heading ref={title} text="恭喜获得" />
        <Heading text="提示" size={22} />
        <Text name="said" ref={said} text="还没有操作" size={24} color={colors.value} />
      </Row>
      <Row y={310}>
        <PrimaryButton label="确定" onClick={click('确定')} />
        <PlainButton label="取消" onClick={click('取消')} />
        <PrimaryButton label="已领取" onClick={click('已领取')} disabled />
        <PlainButton label="结束回合" onClick={click('结束回合')} disabled />
        <PrimaryButton ref={take} label="领取全部奖励" width={280} onClick={call(reward, 'take')} />
        <SmallButton label="购买" onClick={click('购买')} />
        <SmallButton label="已售罄" onClick={click('已售罄')} disabled />
      </Row>
      <Row y={195}>
        <RoundButton picture="lobby/ui/12" label="背包" onClick={click('背包')}>
          <RedDot ref={dot} />
        </RoundButton>
        <RoundButton picture="lobby/ui/10" label="公会" onClick={click('公会')} />
        <RoundButton picture="lobby/ui/17" label="商店" onClick={click('商店')} disabled />
        <Avatar head={head} level={level} onClick={click('头像')} />
        <CurrencyPill icon="base/baseui/currency_2" amount={amount}>
          <PillButton name="金币" onClick={click('金币')} />
        </CurrencyPill>
        <BackButton onClick={click('返回')} />
        <CloseButton onClick={click('关闭')} />
        <SignButton picture="kit/settings" onClick={click('设置')} />
        <SignButton picture="kit/mail" onClick={click('邮件')} />
      </Row>
      <Row y={90} spacing={12}>
        <ToggleGroup />
        <ToggleTab label="全部" isOn onToggle={toggle('全部')} />
        <ToggleTab label="华夏" onToggle={toggle('华夏')} />
        <ToggleTab label="埃及" onToggle={toggle('埃及')}>
          <RedDot />
        </ToggleTab>
        <ToggleTab label="第一赛季" width={150} onToggle={toggle('第一赛季')} />
      </Row>
      <node y={-70} width={206} height={234}>
        <Widget left={0} />
        <Layout kind="column" spacing={18} align="start" />
        <ToggleGroup />
        <ToggleTab side label="神灵" isOn onToggle={toggle('神灵')} />
        <ToggleTab side label="皮肤" onToggle={toggle('皮肤')} />
        <ToggleTab side label="收藏册" onToggle={toggle('收藏册')}>
          <RedDot />
        </ToggleTab>
      </node>
      <node x={-540} y={-60} anchorX={0} width={600} height={220}>
        <Layout kind="column" spacing={16} align="start" />
        <TextField
          name="nickname"
          width={600}
          placeholder="请输入昵称"
          maxLength={8}
          changes={call(reporter, 'onText')}
          ends={call(reporter, 'onEnd')}
        />
        <TextField width={600} height={140} placeholder="请输入公告" multiline maxLength={100} />
      </node>
      <TextField name="turned" x={-240} y={-290} angle={8} placeholder="斜着也行" />
      <node x={120} y={-60} anchorX={0} width={600} height={220}>
        <Layout kind="column" spacing={14} align="start" />
        <SlideBar name="slider" width={520} progress={0.65} onSlide={call(reporter, 'onSlide')} />
        <SlideBar width={260} progress={0} />
        {[190, 268, 324, 510].map((width, i) => (
          <Meter width={width} progress={[0.02, 0.3, 0.62, 1][i]} color={i % 2 ? undefined : 0x38ffef} />
        ))}
      </node>
    </node>
  );
}

/** What players press, switch, write and drag, in all states; what it reports stands at the top. */
export const open = (parent: Node) => parent.addChild(instantiate(controls()));
