import { BaseComponent } from '#src/ui/baseComponent.ts';

export class HeroCardComp extends BaseComponent {}
