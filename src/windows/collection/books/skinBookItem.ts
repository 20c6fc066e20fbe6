/*
 * Shows one set of skins by picture, name, count of held skins and a mark for rewards to collect.
 * Setting the id draws it, and once the picture has loaded, the name and the touchable area are
 * fitted to its size.
 */
import { Component, type Node, type RichText } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

const NAME_HEIGHT = 32;

/** A set of skins as a picture, with its name below. */
export class SkinBookItem extends Component {
  skinImg!: RuntimeImg;
  nameText!: RichText;
  warningNode!: Node;
  nameContent!: Node;

  private _bookId = 0;

  get bookId(): number {
    return this._bookId;
  }
  set bookId(id: number) {
    this._bookId = id;
    this.updateView();
  }

  updateView() {
    const { skinData } = UserDataMgr;
    const { Name = '', SkinIds = [] } = HeroDataMgr.getSkinCollectionData(this._bookId) ?? {};
    const held = skinData.getHeroOwnCountInBook(this._bookId);
    this.nameText.text = StringUtils.Format(words_ch.heroBook_name, Name, held, SkinIds.length);
    this.warningNode.active = skinData.collectionHasCompleteQuest(this._bookId);
    // The size is known only after loading, hence fit as the callback.
    this.skinImg.load(`hero_skinbook/skinbook_${this._bookId}`, false, this.fit, this);
  }

  /** All that can be touched is as large as the picture with the name. */
  private fit() {
    const { width, height } = this.skinImg.spriteFrame ?? { width: 0, height: 0 };
    // Half the picture and half the name below the centre: a height of 200 gives -(200 + 32) / 2 =
    // -116, so the name begins right under the picture's edge at -100.
    const y = -(height + NAME_HEIGHT) / 2;
    this.nameContent.setPosition(0, y);
    this.node.setSize(width, NAME_HEIGHT - y);
  }
}
