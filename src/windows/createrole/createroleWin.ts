/*
 * Lets a new player pick one of the starting heroes and a name, and sends both to the server.
 * Opening the window starts listening for the answer, prepares the hidden details panel, puts in a
 * random name and fills the row of heads. A chosen head goes through selectHero, which stores the
 * hero's id and redraws picture, texts and effects from it; the details panel and createRole read
 * that same id later. Edits of the name run through checkName, which decides whether the create
 * button can be pressed. An answer without an error code closes the window and starts the guide.
 */
import { type Animation, type EditBox, host, type Label, type Node, stage, type Tween, tween } from '#engine';
import { type cmsg, ProtoBufId } from '#proto';
import { GuideConf } from '#src/data/config/guideConf.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { heroAttributeComp as HeroAttributeComp } from '#src/ui/heroes/heroAttributeComp.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playLoop } from '#src/ui/runtime/spines.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { CreaterHeroHead } from './createrHeroHead.ts';
import { checkName } from './roleName.ts';

const { CMSG_CRESPCOMPLETEUSERINFO } = ProtoBufId;

/** By which the line gets wider: everywhere, and on wide phones besides. */
const LINE_GROWTH = { all: 30, widePhone: 20 };
const COLUMN_SHIFT = 30;
/** How far the hero gives way to the details. */
const ASIDE = { x: -250, seconds: 0.25 };

/** A new player gives himself a name, and chooses the hero whose head he wears. Only a role leads out of it. */
export class CreateroleWin extends BaseWindow {
  bgImg!: RuntimeImg;
  heroImg!: RuntimeImg;
  /** The light of his force, behind him and before him. */
  aura!: RuntimeSpine;
  embers!: RuntimeSpine;
  /** Plays when a hero appears. */
  entrance!: Animation;
  /** What the hero says, and the bubble round it. */
  dubLines!: Label;
  speech!: Node;
  nicknameEdit!: EditBox;
  btnCreate!: CommonBtn;
  heroName!: Label;
  heroForce!: RuntimeImg;
  heroIntroduce!: Label;
  /** Each holds a label. */
  heroTypeTag!: Label[];
  /** The row of heads. */
  container!: Node;
  /** Of the button for the details: what opens them, and what closes them. */
  changeFaces!: Node[];
  /** What the details take the place of. */
  creatorView!: Node;
  middleHero!: Node;
  leftNode!: Node;
  detailNode!: Node;

  override isFullScreen = true;
  override hideBanner = true;
  override black = 'popup/bg/bg/spriteFrame';

  private readonly request = new OneRequest(CMSG_CRESPCOMPLETEUSERINFO);
  /**
   * Follows selectedHead and is 0 until fillHeads has chosen the first one. The drawing, the
   * details and the request read the hero from here.
   */
  private _selectedHeroId = 0;
  private selectedHead: CreaterHeroHead | undefined;
  private details: HeroAttributeComp | undefined;
  /**
   * Kept so that a quick second click can stop the movement that is still running.
   */
  private stepAside: Tween<Node> | undefined;

  override onLoad() {
    // A native screen of 2400 by 1080 counts as wide, since 2400 >= 2160, and gets 30 + 20 = 50;
    // one of 1920 by 1080 gets 30.
    const isWidePhone = host.isNative && stage.frame.width >= 2 * stage.frame.height;
    const growth = LINE_GROWTH.all + (isWidePhone ? LINE_GROWTH.widePhone : 0);
    // The growth is added to the width that is already there, so running this twice would widen
    // the line twice.
    this.dubLines.node.width += growth;
    this.speech.width += growth;
    this.leftNode.x += ViewUtil.convertionNotchScreen(COLUMN_SHIFT);
  }

  override show() {
    WebSocketMgr.instance.on(CMSG_CRESPCOMPLETEUSERINFO, this.onUserInfoComplete, this);
    const panel = ViewUtil.createPrefabNode('prefabs/win/illustratedbook/heroAttributeView');
    this.details = panel?.component(HeroAttributeComp);
    if (panel) {
      // The panel starts closed, because onClickDetailView flips this flag and the first click has
      // to open it.
      panel.active = false;
      this.detailNode.addChild(panel);
    }
    this.bgImg.load('popup/bg_createrole', true);
    this.randomNameClick();
    this.fillHeads();
  }

  // ---- the hero ----

  clickHeroTab(_event: unknown, index = '0') {
    // The index arrives as text and counts the heads in the order of the container's children. It
    // has to be that of an existing head, as selectHero reads from it at once.
    this.selectHero(this.heads[Number(index)]);
  }

  private get heads(): CreaterHeroHead[] {
    // Children without the component drop out, so positions count heads and not nodes.
    return this.container.children.flatMap((node) => node.component(CreaterHeroHead) ?? []);
  }

  private fillHeads() {
    const starting = GameCore.globalData?.DefaultAvatarHeadItem ?? [];
    for (const [i, head] of this.heads.entries()) {
      // With three starting heroes and five heads, heads 0 to 2 are filled and 3 and 4 are hidden.
      // Heroes beyond the number of heads are not shown.
      head.node.active = i < starting.length;
      if (!head.node.active) continue;
      head.index = i;
      head.headId = starting[i].ItemId;
      head.selectedHead = false;
    }
    this.selectHero(this.heads[0]);
  }

  private selectHero(head: CreaterHeroHead) {
    // Another tap on the same head neither reloads the picture nor repeats the voice.
    if (head === this.selectedHead) return;
    if (this.selectedHead) this.selectedHead.selectedHead = false;
    this.selectedHead = head;
    head.selectedHead = true;
    // Has to be set before updateHeroView, which takes the hero from this field and not from an
    // argument.
    this._selectedHeroId = head.heroId;
    this.updateHeroView();
    const voice = UserDataMgr.heroData.getDubHeroId(head.heroId, true);
    AudioMgr.inst.playDub(`${voice}_start`, undefined, true);
  }

  private updateHeroView() {
    const heroId = this._selectedHeroId;
    const hero = HeroDataMgr.getHeroCard(heroId);
    const skin = UserDataMgr.heroData.getHeroSkinId(heroId, true);
    this.dubLines.text = HeroDataMgr.getStartDubBySkinId(skin)?.line;
    // The bubble stays hidden until onHeroShown, so that the new line doesn't appear while the
    // picture is still loading.
    this.speech.active = false;
    this.heroImg.loadTransparentSkinById(skin, true, this.onHeroShown, this);
    this.heroImg.node.x = hero?.offestX ?? 0;

    this.heroName.text = hero?.Name;
    // Without a force the old picture is removed, or the emblem of the previous hero would stay
    // beside the new name.
    if (hero?.Force) this.heroForce.load(`guide/force_${hero.Force}`);
    else this.heroForce.unLoad();
    playLoop(this.aura, `kit/createRole/aura_${hero?.Force}`);
    playLoop(this.embers, `kit/createRole/embers_${hero?.Force}`);
    this.heroIntroduce.text = hero?.HeroIntroduce;
    for (const [i, tag] of this.heroTypeTag.entries()) {
      // A hero with two tags leaves the third label without text, and its parent, which frames it,
      // is hidden with it.
      tag.text = hero?.HeroTypeTag?.[i];
      tag.node.parent!.active = !!tag.text;
    }
    // The details are those of whoever stands there.
    if (this.details?.node.active) this.details.showCreateRoleAttirbuteComp(heroId);
  }
  private onHeroShown() {
    // Runs as the callback of the skin's loading. A hero without a line gets the entrance but no
    // bubble.
    this.entrance.play();
    this.speech.active = !!this.dubLines.text;
  }

  onClickDetailView() {
    const panel = this.details?.node;
    if (!panel) return;
    panel.active = !panel.active;
    this.creatorView.active = !panel.active;
    // Face 0 shows while the panel is closed and face 1 while it is open: with an open panel, true
    // === !!0 is false and true === !!1 is true.
    for (const [i, face] of this.changeFaces.entries()) face.active = panel.active === !!i;
    // Two tweens on the same x would pull against each other. The new one starts from wherever the
    // hero stands, so a click halfway turns him round without a jump.
    this.stepAside?.stop();
    this.stepAside = tween(this.middleHero)
      .to(ASIDE.seconds, { x: panel.active ? ASIDE.x : 0 }, { easing: 'sineOut' })
      .start();
    // Filled on opening, since updateHeroView skips the details while they are closed.
    if (panel.active) this.details?.showCreateRoleAttirbuteComp(this._selectedHeroId);
  }

  // ---- the name ----

  randomNameClick() {
    this.nicknameEdit.text = GuideConf.getRandomName();
    this.btnCreate.interactable = true;
  }

  onEditChanged() {
    const { text } = this.nicknameEdit;
    // Validity is that of the name before it was cut. One that measures 15 loses its last
    // character and still counts as invalid; the scheduled run then measures the rest, and this
    // repeats until at most 14 is left. A name that is merely too short comes back unchanged,
    // which ends the repetition.
    const { name, isValid } = checkName(text);
    this.nicknameEdit.text = name;
    this.btnCreate.interactable = isValid;
    // What is left of a name that was too long may be right, and nobody sees why it should wait for another change.
    if (!isValid && name !== text) this.scheduleOnce(this.onEditChanged);
  }

  // ---- the role ----

  createRole() {
    // Gender and head come from the hero's card, with 0 for either if it is missing.
    const { Gender = 0, AvatarHeadId = 0 } = HeroDataMgr.getHeroCard(this._selectedHeroId) ?? {};
    const [border] = GameCore.globalData?.DefaultAvatarBorderItem ?? [];
    this.request.send(() =>
      WebSocketMgr.instance.ReqCompleteUserInfo(this.nicknameEdit.text, Gender, AvatarHeadId, border),
    );
  }

  private onUserInfoComplete({ error_code }: cmsg.CRespCompleteUserInfo) {
    // The window stays open after a refusal, so the player can change the name and send again.
    if (error_code) return GameCore.addActionInfo(words_ch.CreateroleWin + error_code);
    this.onClose();
    UserDataMgr.instance.guideData.activateGuide();
  }
}
