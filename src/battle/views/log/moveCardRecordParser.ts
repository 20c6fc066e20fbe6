export class MoveCardRecordParser {}
