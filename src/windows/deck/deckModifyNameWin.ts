/*
 * Keeps the confirm button off while the typed name is blank, and holds a new name back on the
 * client until the waiting time since the last change is over. The window then stays open until
 * the server's answer: a success shows a message and closes it, and an error leaves it open for
 * another try.
 */
import type { EditBox } from '#engine';
import { type cmsg, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

/** Asks for a deck's new name. */
export class DeckModifyNameWin extends BaseWindow {
  box!: EditBox;
  confirm!: CommonBtn;

  override isBlur = true;
  override hideBanner = true;
  override updateCurrency = false;

  private deckId = 0;
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPCHANGEDECKNAME);

  override show(name: string, deckId: number) {
    this.deckId = deckId;
    this.box.placeholder.text = name + words_ch.clickModify;
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPCHANGEDECKNAME, this.onAnswer, this);
    // Sets the button's state for the text that is in the box at opening, before the player types.
    this.onTextChanged();
  }

  onTextChanged() {
    this.confirm.interactable = !!this.box.text.trim();
  }

  clickConfirm() {
    // The difference is shown as seconds: with a next time of 1000 and a server time of 970, the
    // message ends in "30s" and nothing is sent.
    const wait = UserDataMgr.deckData.nextChangeNameTime - GameCore.serverTimeStamp;
    if (wait > 0) GameCore.addActionInfo(`${words_ch.SocialDataMgr}${wait}s`);
    else this.request.send(() => WebSocketMgr.instance.ReqChangeDeckName(this.box.text.trim(), this.deckId));
  }

  private onAnswer({ error_code }: cmsg.CRespChangeDeckName) {
    if (error_code) return;
    GameCore.addActionInfo(words_ch.modifySuccess);
    this.onClose();
  }
}
