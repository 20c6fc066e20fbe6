/*
 * Looks up the kind of a spirit by its id and shows its picture, its name and a description of its
 * battle skills.
 */
import type { Label, RichText } from '#engine';
import { gameconf } from '#proto';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { describeSpells } from '#src/ui/tips/tipText.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

const { HeroSpiritSpellTypeGame } = gameconf.HeroSpiritSpellType;

/** The spirit that goes with the heroes of a map, and what it can do in a battle. */
export class HeroSpiritInfoWin extends BaseWindow {
  heroImg!: RuntimeImg;
  nickName!: Label;
  lbSpells!: RichText;

  override isBlur = true;
  override updateCurrency = false;

  override show(spiritId: number) {
    AudioMgr.inst.playUIOpen();
    const { spiritData } = UserDataMgr;
    // Without a kind no picture is loaded and the name stays undefined.
    const templateId = spiritData.getSpiritTmplIdById(spiritId);
    if (templateId) this.heroImg.loadSpiritBig(templateId);
    this.nickName.text = HeroSpiritDataMgr.getHeroSpiritData(templateId)?.Name;
    // The second argument narrows the steps to those of the game type.
    const steps = spiritData.getSpiritSpells(spiritId, HeroSpiritSpellTypeGame);
    // A step without data or without a game spell becomes an empty list, which flatMap drops, so
    // describeSpells gets no gaps.
    this.lbSpells.text = describeSpells(
      steps.flatMap((id) => HeroSpiritDataMgr.getSpiritSpellData(id)?.GameSpellId ?? []),
    );
  }
}
