import { Component } from '#engine';

export class RuntimeImg extends Component {}
