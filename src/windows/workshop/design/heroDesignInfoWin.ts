/*
 * Presents one hero and derives from the status of his design what the player may do with him.
 * `show` fills portrait, name and story, listens for status notifications and calls `showStatus`,
 * which reads the store anew at each call and sets both buttons and the line of text. From the
 * start button the way leads into the editor if a design has been begun, else over a question to
 * `pay`. The numbers and spells of a design are fetched when the preview is turned on, not on
 * opening.
 */
import { assets, escapeMarkup, type Label, type Node, type RichText, type Sprite } from '#engine';
import { gamedef, ProtoBufId } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { WorkShopConfMgr } from '#src/data/config/workShopConfMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { NumLabel } from '#src/ui/display/numLabel.ts';
import { showStats } from '#src/ui/heroes/statPlates.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { askFirst } from '#src/ui/window/askFirst.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

/**
 * These two statuses close a design. A status without an entry in the table below yields undefined
 * there, which `showStatus` takes as still open.
 */
const { STATUS_SUBMITTED, STATUS_AUDIT_SUCCESS } = gamedef.UserWorkshopHeroDesignInfo_Status;
/** What a design says that can't be changed any more. */
const CLOSED: Partial<Record<number, { button: string; text: string }>> = {
  [STATUS_SUBMITTED]: { button: words_ch.herodesign_submited, text: words_ch.heroDesign_examing },
  [STATUS_AUDIT_SUCCESS]: { button: words_ch.herodesign_admited, text: words_ch.heroDesign_admit },
};

/** It outlives the window, which closes before the answer comes. */
const payment = new OneRequest(ProtoBufId.CMSG_CRESPWORKSHOPDESIGNHERO);

/** A hero who may be designed: his story, the player's design of him, and the way into the editor. */
export class HeroDesignInfoWin extends BaseWindow {
  heroImg!: RuntimeImg;
  forceSp!: Sprite;
  heroNameLabel!: Label;
  storyLabel!: Label;
  startBtn!: CommonBtn;
  previewBtn!: CommonBtn;
  statLabel!: Label;
  /** Shows the design in place of the story. */
  infoNode!: Node;
  spellDesc!: RichText;
  stengthBg!: Sprite;
  speedBg!: Sprite;
  intellectBg!: Sprite;
  stengthLabel!: NumLabel;
  speedLabel!: NumLabel;
  intellectLabel!: NumLabel;
  atkLabel!: Label;
  hpLabel!: Label;

  override updateCurrency = false;

  private heroId = 0;
  private _showPreview = false;

  override show(heroId: number) {
    this.heroId = heroId;
    const skinId = UserDataMgr.heroData.getHeroSkinId(heroId);
    const hero = HeroDataMgr.getHeroCard(heroId);
    this.heroImg.loadFullSkinById(skinId, true);
    this.forceSp.picture = assets.get(`base/baseui/force_${hero?.Force}`, 'picture');
    this.heroNameLabel.text = hero?.Name;
    this.storyLabel.text = HeroDataMgr.getHeroSkinData(skinId)?.Story;
    AudioMgr.inst.playDub(`${skinId}_start`);
    for (const label of [this.stengthLabel, this.speedLabel, this.intellectLabel]) label.init(16, -2);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CNOTIFYWORKSHOPUPDATEHERODESIGNSTATUS, this.showStatus, this);
    // Draws what the store holds already. The listener above calls the same method later; it takes
    // no argument, so the status comes from the store and not from the message.
    this.showStatus();
  }
  override onDestroy() {
    super.onDestroy();
    AudioMgr.inst.stopEffect();
  }

  /**
   * Story and design share one place, so exactly one of the two nodes is active after a click. The
   * design is filled in again at each turn to it, and so shows what the store holds at that
   * moment.
   */
  clickPreview() {
    this._showPreview = !this._showPreview;
    this.infoNode.active = this._showPreview;
    this.storyLabel.node.active = !this._showPreview;
    const { heroDesign_preview_label1, heroDesign_preview_label2 } = words_ch;
    this.previewBtn.labelstring = this._showPreview ? heroDesign_preview_label1 : heroDesign_preview_label2;
    if (this._showPreview) this.fillPreview();
  }

  /**
   * The order of the cases matters: a design already begun opens without a look at the score, so
   * nobody is asked to pay for it twice. Otherwise, at a cost of 100, a score of 99 brings the
   * notice and closes the window, while 100 leads to the question. A missing configuration counts
   * as cost 0 and missing player info as score 0; 0 < 0 is false, so the question comes then too.
   */
  clickStart() {
    const store = WorkShopDataMgr.instance;
    const cost = WorkShopConfMgr.heroDesignData?.DesignHeroNeedScore ?? 0;
    if (store.heroIsDesigning(this.heroId)) {
      WinMgr.showWin(WinMgr.HeroDesign, WinMgr.Hide, this.heroId);
      this.onClose();
    } else if ((store.baseInfo?.design_score ?? 0) < cost) {
      GameCore.addActionInfo(words_ch.herodesign_score_notenough);
      this.onClose();
    } else askFirst(StringUtils.Format(words_ch.herodesign_confirm, cost), () => this.pay());
  }

  private pay() {
    // The window closes just when `send` reports true; otherwise it stays open as it was.
    if (payment.send(() => WebSocketMgr.instance.ReqWorkShopDesignHero(this.heroId))) this.onClose();
  }

  /**
   * A submitted design finds its entry in the table: the button is grey, the text tells of the
   * examination and the preview is offered. An open design finds none: a designer may press the
   * button, anyone else sees it grey with the reason beside it.
   */
  private showStatus() {
    const { isDesigner } = WorkShopDataMgr.instance;
    const closed = CLOSED[WorkShopDataMgr.instance.getDesignHeroStatu(this.heroId)];
    this.startBtn.interactable = !closed && isDesigner;
    this.startBtn.labelstring = closed?.button ?? words_ch.herodesign_enter;
    // A designer with an open design gets the `notDesigner` text here as well; the next line hides
    // the label for him.
    this.statLabel.text = closed?.text ?? words_ch.notDesigner;
    this.statLabel.node.active = !!closed || !isDesigner;
    this.previewBtn.node.active = !!closed;
  }

  private fillPreview() {
    const store = WorkShopDataMgr.instance;
    const { hero_base_data: numbers, spells } = store.getDesignHeroData(this.heroId);
    const { stengthBg, stengthLabel, speedBg, speedLabel, intellectBg, intellectLabel } = this;
    // Background and number alternate, stat by stat, in the order strength, speed, intellect.
    // `showStats` gets them by position, so the order must stay.
    const plates = [stengthBg, stengthLabel, speedBg, speedLabel, intellectBg, intellectLabel] as const;
    showStats(plates, numbers, undefined, numbers.main_stats);
    this.atkLabel.text = StringUtils.Format(words_ch.herodetail_atk, numbers.atk);
    this.hpLabel.text = StringUtils.Format(words_ch.herodetail_hp, numbers.hp);
    // The name is the player's own text, so its markup is escaped before the rich text would read
    // it as tags. A design without spells leaves the text empty.
    this.spellDesc.text = spells
      .map((spell) =>
        StringUtils.Format(words_ch.heroinfo_spell_desc, escapeMarkup(spell.name), store.getSpellEcaDesc(spell)),
      )
      .join('');
  }
}
