import { Component } from '#engine';

export class SpellArea extends Component {}
