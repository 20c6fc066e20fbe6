import { Component } from '#engine';

export class OperateArea extends Component {}
