/*
 * Announces a build card gained on a map and settles what becomes of it. `show` draws the card and
 * words the confirm button by whether some hero can take it. Confirming adds the card to the war
 * deck of those heroes with one request per hero, or opens the deck window when there are none.
 * Cancelling raises the flag that the deck window lowers again when it is destroyed.
 */
import type { Label, RichText } from '#engine';
import { gamedef } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { placeOfKind } from '#src/data/deckRules.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import type { CheckBox } from '#src/ui/controls/checkBox.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { decksOf, packed } from './runDecks.ts';

const { CARD_DECK_TYPE_WAR } = gamedef.OGExpelCardDeckType;

/** The map has given a build card: offers to put it into the decks that have room for it. */
export class WsqzCardPromptWin extends BaseWindow {
  cardImg!: RuntimeImg;
  typeLabel!: Label;
  descLabel!: RichText;
  confirmBtn!: CommonBtn;
  silentBox!: CheckBox;

  override isFullScreen = true;
  override isBlur = true;
  override hideBanner = true;

  private _mapId = 0;
  private cardId = 0;

  override show(mapId: number, cardId: number) {
    AudioMgr.inst.playUIOpen();
    this._mapId = mapId;
    this.cardId = cardId;
    const card = CardDataMgr.GetBuildCardData(cardId);
    const template = CardDataMgr.GetCardTmplData(card?.TemplateId ?? 0);
    // Without a template the picture and texts stay as they were; the button below still gets its
    // word.
    if (template) {
      this.cardImg.load(ViewUtil.getCardBigPath(template.Id));
      this.typeLabel.text = findWord(`cardtypeName_${template.Type}`);
      this.descLabel.text = SpellDataMgr.getSpellPromptData(template.SpellId)?.Desc;
    }
    this.confirmBtn.labelstring = this.takers.length ? words_ch.wsqz_buildcard_1 : words_ch.wsqz_buildcard_2;
  }

  /** The heroes who can take the card: a deck has each kind once. */
  private get takers(): gamedef.OGExpelMapHero[] {
    // A hero stays if the store knows him and his war deck lacks this kind. The test is for a
    // negative place: a card at place 0 is already in the deck and rules him out.
    const { wsqzData } = UserDataMgr;
    return wsqzData.getHeroHasNewBattleCard(this._mapId).flatMap((id) => {
      const hero = wsqzData.getMapHeroData(this._mapId, id);
      return hero && placeOfKind(decksOf(hero)[CARD_DECK_TYPE_WAR], this.cardId) < 0 ? hero : [];
    });
  }

  clickConfirm(event: unknown) {
    // Read once, because the getter asks the store anew and the last line needs the answer that
    // held before the requests.
    const { takers, _mapId: mapId } = this;
    for (const hero of takers) {
      const decks = decksOf(hero);
      decks[CARD_DECK_TYPE_WAR].push(this.cardId);
      WebSocketMgr.instance.ReqOGExpelSetDeck(mapId, hero.base_data?.hero_id ?? 0, packed(decks));
    }
    this.onClose(event);
    if (!takers.length) WinMgr.showWin(WinMgr.WsqzBuildCardWin, WinMgr.Hide, mapId);
  }

  clickCancel(event: unknown) {
    UserDataMgr.wsqzData.newBuildRed = true;
    GameCore.emitWarning(UserDataWarningType.wsqz_new_get_card);
    this.onClose(event);
  }

  clickSilent() {
    // Written at once, so it holds whichever button closes the window; unticking deletes the entry
    // instead of storing another value.
    this.silentBox.selected = !this.silentBox.selected;
    if (this.silentBox.selected) LocalDataMgr.setStrogeValueByKey(LocalDataMgr.WSQZ_NEWDESK_TIPS, 1);
    else LocalDataMgr.removeStrogeValueByKey(LocalDataMgr.WSQZ_NEWDESK_TIPS);
  }
}
