import { Component } from '#engine';

export class ItemComp extends Component {}
