/*
 * Builds the lobby around two components: Welcome, which opens the collection, and Notice, which
 * announces the name of whatever else is clicked. The round buttons at the side and in the footer
 * come from two tables and pass through one helper, which decides where a click leads. The hero
 * card and the avatar both show the first hero of shownHeroes, while the name, level, amounts and
 * news are fixed in the tree.
 */
import { asset, call, Layout, ref, Sprite, Widget } from '#engine';
import {
  Avatar,
  Backdrop,
  CurrencyPill,
  colors,
  HeroCard,
  Meter,
  ModeTile,
  PrimaryButton,
  RedDot,
  RoundButton,
  SignButton,
  Text,
} from '#kit';
import { shownHeroes } from '#src/windows/welcome/heroes.ts';
import { Notice } from '#src/windows/welcome/notice.ts';
import { Welcome } from '#src/windows/welcome/welcome.ts';
import NoticeLine from '../prefabs/welcome/notice.tsx';

/** By the number of their picture. */
const SIDE_BUTTONS = [
  [1, '签到'],
  [2, '任务'],
  [3, '公告'],
  [9, '图鉴'],
] as const;
/**
 * As above, the number completes the path lobby/ui/ and the word is both the label and the name
 * announced. The order here is the order in the row.
 */
const BOTTOM_BUTTONS = [
  [12, '背包'],
  [10, '公会'],
  [4, '排行'],
  [17, '商店'],
  [13, '神灵'],
  [8, '牌组'],
] as const;
/**
 * Matched against the labels by their exact text, one from each table. A label renamed there but
 * not here would lose its red dot and be announced instead of opening the collection.
 */
const COLLECTIONS = ['图鉴', '神灵'];

/** The first thing that players see: who they are, their hero, and the ways to play. */
export default () => {
  const welcome = ref(Welcome);
  const notice = ref(Notice);
  // Needs at least one hero in the list, since hero.id is read below for the avatar's picture.
  const [hero] = shownHeroes();
  const announce = (name: string) => call(notice, 'announce', name);
  // Shared by the hero card and the collection buttons, so they lead to the same place.
  const openCollection = call(welcome, 'openCollection');
  // Turns one row of a table into a button. [9, '图鉴'] gives the picture lobby/ui/9, a red dot and
  // openCollection; [12, '背包'] gives lobby/ui/12, no dot and an announcement of '背包'.
  const featureButton = ([picture, label]: readonly [number, string]) => {
    const isCollection = COLLECTIONS.includes(label);
    const onClick = isCollection ? openCollection : announce(label);
    return (
      <RoundButton picture={`lobby/ui/${picture}`} label={label} onClick={onClick}>
        {isCollection && <RedDot />}
      </RoundButton>
    );
  };

  // The sizes of the modes depend on each other: two columns of 270 and a gap of 20 make the width
  // of 560, and in a column of 550 the lower tile of 200 and the gap leave 330 for the upper one.
  return (
    <node>
      <Welcome ref={welcome} />
      <Backdrop picture="resruntime/popup/bg_lobby" />

      <HeroCard name="hero" x={-129} y={50} scaleX={2.07} scaleY={2.07} hero={hero} onClick={openCollection} />

      <node name="modes" x={438} y={39} width={560} height={550}>
        <Layout kind="row" spacing={20} />
        <node width={270} height={550}>
          <Layout kind="column" spacing={20} />
          <ModeTile picture="kit/mode_1" title="天梯对决" detail="赛季剩余 12 天" onClick={announce('天梯对决')} />
          <ModeTile picture="kit/mode_3" height={200} title="奇遇征程" onClick={announce('奇遇征程')} />
        </node>
        <node width={270} height={550}>
          <Layout kind="column" spacing={20} />
          <ModeTile picture="kit/mode_2" title="休闲匹配" detail="随时开战" onClick={announce('休闲匹配')} />
          <ModeTile picture="kit/mode_4" height={200} title="竞技场" onClick={announce('竞技场')} />
        </node>
      </node>

      <node name="features" width={100}>
        <Widget left={20} top={146} />
        <Layout kind="column" spacing={8} fit="height" />
        {SIDE_BUTTONS.map(featureButton)}
      </node>

      <node name="header" width={1600} height={74}>
        <Widget left={0} right={0} top={0} />
        <Sprite picture={asset('picture', 'kit/header')} />
        <node name="player" width={300} height={74}>
          <Widget left={24} top={0} />
          <Avatar x={-106} y={-20} picture={`resruntime/avatar/${hero.id}`} level={27} onClick={announce('个人信息')} />
          <Text x={-46} y={9} anchorX={0} text="云游四海" size={22} color={colors.title} />
          <Meter x={49} y={-16} progress={0.62} color={0x38ffef} />
        </node>
        <node name="currencies" height={48}>
          <Widget right={20} centerY={0} />
          <Layout kind="row" spacing={16} align="center" fit="width" />
          <CurrencyPill icon="base/baseui/currency_2" amount="128,400" onClick={announce('兑换金币')} />
          <CurrencyPill icon="base/baseui/currency_1" amount="2,680" onClick={announce('充值')} />
          <SignButton picture="kit/settings" onClick={announce('设置')} />
          <SignButton picture="kit/mail" onClick={announce('邮件')} />
        </node>
      </node>

      <node name="footer" width={1600} height={120}>
        <Widget left={0} right={0} bottom={0} />
        <Sprite picture={asset('picture', 'kit/footer')} />
        <node name="news" width={480} height={80}>
          <Widget left={22} centerY={0} />
          <Sprite picture={asset('picture', 'kit/field')} />
          <Text anchorX={0} x={-224} y={15} text="[系统] 欢迎来到众神的殿堂" size={17} color={colors.soft} />
          <Text anchorX={0} x={-224} y={-15} text="[系统] 打开“图鉴”，看看你的神灵" size={17} color={colors.value} />
        </node>
        <node name="more" height={108}>
          <Widget centerX={146} centerY={0} />
          <Layout kind="row" spacing={22} fit="width" />
          {BOTTOM_BUTTONS.map(featureButton)}
        </node>
        <node name="start" width={202} height={66}>
          <Widget right={16} centerY={6} />
          <PrimaryButton label="开始对战" onClick={announce('开始对战')} />
        </node>
      </node>

      <NoticeLine ref={notice} />
    </node>
  );
};
