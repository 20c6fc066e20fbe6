import { BaseComponent } from '#src/ui/baseComponent.ts';

export class SpellComp extends BaseComponent {}
