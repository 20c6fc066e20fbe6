import { Component } from '#engine';

export class SelfEquipArea extends Component {}
