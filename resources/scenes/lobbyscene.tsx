import { asset, call, Label, Layout, ref, Sprite, Widget } from '#engine';
import { Avatar, colors, HeroCard, ModeTile, PrimaryButton, RoundButton, SignButton, SmallButton, Text } from '#kit';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { LobbyScene } from '#src/windows/lobby/lobbyScene.ts';
import Scene from '../prefabs/common/scene.tsx';

/** The first hero of the book adorns the hall. */
function firstHero() {
  const [{ Id, Name, OriginSkin = Id }] = HeroDataMgr.heroCards.filter((hero) => !hero.HideInBook);
  return {
    skin: OriginSkin,
    title: Name,
    strength: HeroDataMgr.getHeroStengthDefault(Id),
    speed: HeroDataMgr.getHeroSpellDefault(Id),
    intellect: HeroDataMgr.getHeroIntelelctDefault(Id),
  };
}

/** Who the player is, and the ways to play. */
export default () => {
  const lobby = ref(LobbyScene);
  const nickname = ref(Label);
  const level = ref(Label);
  const head = ref(UserHeadComp);
  const hero = firstHero();
  const open = (path: string) => call(lobby, 'onOpen', path);
  const chooseMode = open(WinMgr.MODESELECTWIN);
  const openBook = open(WinMgr.ILLUSTRATEDBOOK);
  const systemButtons = [
    <SignButton name="settings" picture="kit/settings" onClick={open(WinMgr.SETTING)} />,
    <SignButton name="mail" picture="kit/mail" onClick={open(WinMgr.MAIL)} />,
    <SmallButton label={words_ch.logout} onClick={call(lobby, 'onLogout')} />,
  ];

  return (
    <Scene hasBanner systemButtons={systemButtons}>
      <LobbyScene ref={lobby} nickname={nickname} level={level} head={head} />

      <HeroCard name="hero" x={-129} y={50} scaleX={2.07} scaleY={2.07} hero={hero} onClick={openBook} />

      <node name="modes" x={438} y={39} width={560} height={550}>
        <Layout kind="row" spacing={20} />
        <node width={270} height={550}>
          <Layout kind="column" spacing={20} />
          <ModeTile picture="kit/mode_1" title={words_ch.lobby_ladder} onClick={chooseMode} />
          <ModeTile
            picture="kit/mode_3"
            height={200}
            title={words_ch.scene_adventure}
            onClick={call(lobby, 'onAdventure')}
          />
        </node>
        <node width={270} height={550}>
          <Layout kind="column" spacing={20} />
          <ModeTile picture="kit/mode_2" title={words_ch.lobby_casual} onClick={chooseMode} />
          <ModeTile picture="kit/mode_4" height={200} title={words_ch.lobby_arena} onClick={chooseMode} />
        </node>
      </node>

      <node name="features" width={100}>
        <Widget left={20} top={146} />
        <Layout kind="column" spacing={8} fit="height" />
        <RoundButton picture="lobby/ui/1" label={words_ch.lobby_signin} onClick={open(WinMgr.SIGNIN)} />
        <RoundButton picture="lobby/ui/2" label={words_ch.lobby_quest} onClick={open(WinMgr.QUEST)} />
        <RoundButton picture="lobby/ui/3" label={words_ch.lobby_announce} onClick={open(WinMgr.AnnounceWin)} />
        <RoundButton picture="lobby/ui/9" label={words_ch.lobby_book} onClick={openBook} />
      </node>

      <node name="header" width={1600} height={74}>
        <Widget left={0} right={0} top={0} />
        <Sprite picture={asset('picture', 'kit/header')} />
        <node name="player" width={300} height={74}>
          <Widget left={24} top={0} />
          <Avatar x={-100} y={-26} head={head} level={level} onClick={open(WinMgr.USER)} />
          <Text ref={nickname} x={-30} anchorX={0} size={24} color={colors.title} />
        </node>
      </node>

      <node name="footer" width={1600} height={120}>
        <Widget left={0} right={0} bottom={0} />
        <Sprite picture={asset('picture', 'kit/footer')} />
        <node name="news" width={480} height={80}>
          <Widget left={22} centerY={0} />
          <Sprite picture={asset('picture', 'kit/field')} />
          <Text anchorX={0} x={-224} y={15} text={words_ch.lobby_welcome} size={17} color={colors.soft} />
          <Text anchorX={0} x={-224} y={-15} text={words_ch.lobby_notBuilt} size={17} color={colors.value} />
        </node>
        <node name="more" height={108}>
          <Widget centerX={146} centerY={0} />
          <Layout kind="row" spacing={22} fit="width" />
          <RoundButton picture="lobby/ui/12" label={words_ch.lobby_bag} onClick={open(WinMgr.BAG)} />
          <RoundButton picture="lobby/ui/10" label={words_ch.lobby_guild} onClick={open(WinMgr.GuildWin)} />
          <RoundButton picture="lobby/ui/4" label={words_ch.lobby_rank} onClick={open(WinMgr.RANK)} />
          <RoundButton picture="lobby/ui/17" label={words_ch.lobby_shop} onClick={open(WinMgr.SHOP)} />
          <RoundButton picture="lobby/ui/19" label={words_ch.lobby_workshop} onClick={call(lobby, 'onWorkShop')} />
          <RoundButton picture="lobby/ui/8" label={words_ch.lobby_deck} onClick={open(WinMgr.BUILDWIN)} />
        </node>
        <node name="start" width={202} height={66}>
          <Widget right={16} centerY={6} />
          <PrimaryButton label={words_ch.lobby_start} onClick={chooseMode} />
        </node>
      </node>
    </Scene>
  );
};
