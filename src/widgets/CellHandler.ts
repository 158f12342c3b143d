/** The base for handlers of list cells; it has no members so far. */
export class CellHandler {}
