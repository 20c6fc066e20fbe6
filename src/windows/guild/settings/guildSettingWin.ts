/*
 * Lets the guild's flag, emblem and join policy be picked and sends all three in one request. The
 * controls are filled from the guild's present data, and each pick compares the whole choice with
 * that data again to switch the button. The sliders hold item ids while the guild stores effect
 * ids, so a choice is translated before it is compared or sent. No field keeps a copy of the
 * choice: the controls themselves hold it.
 */
import type { Label } from '#engine';
import { gameconf, type gamedef } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { ComboBox } from '#src/ui/controls/comboBox.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ItemSlider } from '#src/ui/controls/itemSlider.ts';
import { showGuildFlag } from '#src/ui/guild/guildFlag.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { onGuildRestored } from '../onGuildRestored.ts';

const { ITGuildFlag, ITGuildEmblem } = gameconf.ItemType;
const { GuildJoinPolicyOpen, GuildJoinPolicyValidate } = gameconf.GuildJoinPolicyType;

/** A guild can be closed, but nobody closes one here. */
const POLICIES = [
  { value: GuildJoinPolicyOpen, label: words_ch.guildJoinSet_0 },
  { value: GuildJoinPolicyValidate, label: words_ch.guildJoinSet_1 },
];

/** What a guild's officers choose: its flag, its emblem, and how players join. */
export class GuildSettingWin extends BaseWindow {
  flagImg!: RuntimeImg;
  emblemImg!: RuntimeImg;
  flagSlider!: ItemSlider;
  emblemSlider!: ItemSlider;
  nameLabel!: Label;
  joinBox!: ComboBox;
  comfirmBtn!: CommonBtn;

  override isBlur = true;
  override updateCurrency = false;

  protected override init() {
    onGuildRestored(this.updateChangeBtn, this);
    // The button starts off, and without guild data it stays so here, as init then leaves before
    // it fills a control or listens to one.
    this.comfirmBtn.interactable = false;
    const guild = UserDataMgr.guildData.guildInfo;
    if (!guild) return;
    showGuildFlag(this, guild);
    this.nameLabel.text = guild.name;
    fill(this.flagSlider, ITGuildFlag, guild.flag_id);
    fill(this.emblemSlider, ITGuildEmblem, guild.emblem_id);
    // The listeners are added after the filling, so a selection signalled while the sliders are
    // being filled doesn't reach them.
    this.flagSlider.node.on(ItemSlider.selectChanged, this.onFlagChanged, this);
    this.emblemSlider.node.on(ItemSlider.selectChanged, this.onEmblemChanged, this);
    this.joinBox.init('', POLICIES, guild.join_policy_type);
    this.joinBox.node.on('selectedChanged', this.onJoinBox, this);
  }

  private onFlagChanged(itemId: number) {
    // The picture is named after the item's effect, not after the item's own id.
    this.flagImg.load(`guild/flag_${ItemDataMgr.getItemEffectId(itemId)}`);
    this.updateChangeBtn();
  }
  private onEmblemChanged(itemId: number) {
    this.emblemImg.load(`guild/emblem_${ItemDataMgr.getItemEffectId(itemId)}`);
    this.updateChangeBtn();
  }
  private onJoinBox() {
    this.updateChangeBtn();
  }
  /**
   * Choosing the guild's own values again turns the button off, because the comparison is with the
   * guild and not with the previous choice.
   */
  private updateChangeBtn() {
    const guild = UserDataMgr.guildData.guildInfo;
    const { choice } = this;
    // A guild's flag may be one that isn't offered: then there is nothing to send until another is chosen.
    this.comfirmBtn.interactable = !!guild && !!choice.flag_id && !!choice.emblem_id && differs(choice, guild);
  }

  /**
   * Read afresh from the controls at each use; a flag or emblem of 0 means that its slider has
   * nothing selected.
   */
  private get choice(): Choice {
    return {
      flag_id: chosen(this.flagSlider),
      emblem_id: chosen(this.emblemSlider),
      join_policy_type: this.joinBox.selectedValue,
    };
  }
  /**
   * The three values travel together, so those that weren't touched are sent back as they are.
   */
  clickChange() {
    if (!UserDataMgr.guildData.guildInfo) return;
    const { flag_id, emblem_id, join_policy_type } = this.choice;
    WebSocketMgr.instance.ReqGuildMofiyBaseinfo(flag_id, emblem_id, join_policy_type);
    this.onClose();
  }
}

type Choice = Pick<gamedef.GuildInfo, 'flag_id' | 'emblem_id' | 'join_policy_type'>;

const differs = (choice: Choice, guild: Choice) =>
  choice.flag_id !== guild.flag_id ||
  choice.emblem_id !== guild.emblem_id ||
  choice.join_policy_type !== guild.join_policy_type;

/** An item stands for the flag or emblem that is its effect. */
const chosen = ({ selectedComp }: ItemSlider) => (selectedComp ? ItemDataMgr.getItemEffectId(selectedComp.itemId) : 0);

function fill(slider: ItemSlider, type: gameconf.ItemType, effectId: number) {
  const ids = ItemDataMgr.getItemIdsByType(type) ?? [];
  // A count would say nothing here.
  const packs = ids.map((Id) => ({ Id, Count: 0 }));
  // With effects 1, 2, 2 in the list and 2 wanted, the index is 2, the last match. If no item has
  // the effect it is -1.
  slider.setItems(
    packs,
    ids.findLastIndex((id) => ItemDataMgr.getItemEffectId(id) === effectId),
  );
}
