import { Component } from '#engine';

export class OtherEquipArea extends Component {}
