import { Component, type Label } from '#engine';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GuideIndexedId, UserDataWarningType } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { FuncOpenComponet } from '#src/ui/display/funcOpenComponet.ts';
import type { WarningComponent } from '#src/ui/display/warningComponent.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

/** What is seen of a mode's picture: the rest of it is its shadow. */
export const CARD_FACE = { x: -7.5, y: 8, width: 395, height: 500 };
/** The tutorial points at this mode's card, and leads into its own mode. */
const GUIDED_CARD = 3;

/** One picture of the mode window. */
export class ModeCard extends Component {
  picture!: RuntimeImg;
  players!: Label;
  lock!: FuncOpenComponet;
  /** For the ladders: something there can be claimed. */
  warning!: WarningComponent;

  private modeId = 0;

  setMode({ ModeId, Name, ResId, LadderType, MinPlayerCount: least, MaxPlayerCount: most }: ModeConf) {
    this.modeId = ModeId;
    this.node.name = Name;
    this.picture.load(`mode/mode_${ResId}`);
    this.players.text = StringUtils.Format(words_ch.mode_players, least === most ? most : `${least}-${most}`);
    if (LadderType) this.warning.setData(UserDataWarningType.ladderTotal, LadderType);
    if (!ModeDataMgr.modeIsOpen(ModeId)) {
      this.lock.setData(ModeId, CARD_FACE.width, CARD_FACE.height);
      this.lock.setPositon(CARD_FACE.x, CARD_FACE.y);
    }
    if (ModeId !== GUIDED_CARD) return;
    for (const step of [GuideIndexedId.match4_2, GuideIndexedId.match7_2])
      UserDataMgr.instance.guideData.checkAndAddGuide(this.node, step);
  }

  onClick() {
    if (!ModeDataMgr.modeIsOpen(this.modeId)) return;
    const modeId = UserDataMgr.instance.guideData.isFinishAll ? this.modeId : ModeDataMgr.GUIDE_MODE;
    WinMgr.showWin(WinMgr.LADDERWIN, WinMgr.Hide, modeId);
  }
}
