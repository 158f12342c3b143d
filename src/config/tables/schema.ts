/**
 * The vocabulary in which tables are declared. One declaration gives the record type that the game reads, the row type
 * that content is written in, and the rules of the content check. Nothing in this folder imports the engine.
 */

/** Where the row named by a cell is found. */
export interface Reference {
  readonly table: string;
  /** Matches this column instead of the table's key. */
  readonly column?: string;
  /** Appended to the cell to form a composite key. */
  readonly keySuffix?: string;
}

export interface ScalarCell {
  /** `count` is a whole number from 0 up, `numeric` a number or its digits, and `any` a number or a text. */
  readonly kind: 'number' | 'count' | 'numeric' | 'text' | 'textKey' | 'any';
  readonly reference?: Reference;
  /** With a reference: 0 and the empty text name no row. */
  readonly mayBeNone?: boolean;
}

/** A JSON array, as opposed to a compound text. */
export interface ArrayCell {
  readonly kind: 'array';
  readonly element: ScalarCell | CompoundCell;
}

export interface CompoundCell {
  /** A `list` is parsed when it is read; `joined` has the same layout but is handed to its reader as text. */
  readonly kind: 'list' | 'joined';
  /** The leading fields that every entry has. */
  readonly fields: readonly ScalarCell[];
  /** What any further fields are. */
  readonly rest?: ScalarCell;
  readonly minEntries?: number;
  readonly maxEntries?: number;
}

/** A text key made of other cells of its row, joined by "#". The content build fills it in. */
export interface CompositeCell {
  readonly kind: 'composite';
  readonly columns: readonly string[];
}

export type Cell = ScalarCell | ArrayCell | CompoundCell | CompositeCell;

export interface Column<Stored = unknown, Input = Stored, C extends Cell = Cell, Optional extends boolean = boolean> {
  readonly cell: C;
  /** Whether content may leave the cell out. */
  readonly optional: Optional;
  /** What an omitted cell holds. */
  readonly fallback?: Stored;
  /** Never set: it only carries the type that content may write. */
  readonly input?: Input;
}

export type Columns = Readonly<Record<string, Column>>;

/** An order of rows that readers rely on. */
export interface RowOrder<Name extends string = string> {
  readonly rising: Name;
  /** The order holds among the rows that share this column. */
  readonly within?: Name;
  /** The values run 1, 2, 3 without gaps. */
  readonly counting?: boolean;
}

export interface TableDeclaration<C extends Columns = Columns, Key extends string = string> {
  readonly key: Key;
  readonly columns: C;
  readonly order?: RowOrder;
}

export function table<C extends Columns, Key extends keyof C & string>(
  key: Key,
  columns: C,
  order?: RowOrder<keyof C & string>,
): TableDeclaration<C, Key> {
  return { key, columns, order };
}

export type Scalar = number | string;

/** A compound cell as content writes it: the stored text, or its entries, as in `[[COIN, 100], [GEM, 5]]`. */
export type CompoundInput = string | readonly (readonly Scalar[])[];

type ScalarColumn<T, Optional extends boolean = true> = Column<T, T, ScalarCell, Optional>;
type Compound<Kind extends CompoundCell['kind'], Optional extends boolean = true> = Column<
  string,
  CompoundInput,
  CompoundCell & { readonly kind: Kind },
  Optional
>;
type Field = { readonly cell: ScalarCell };

function scalar<T>(cell: ScalarCell, fallback: T): ScalarColumn<T> {
  return { cell, optional: true, fallback };
}

export function required<Stored, Input, C extends Cell>(
  column: Column<Stored, Input, C>,
): Column<Stored, Input, C, false> {
  return { cell: column.cell, optional: false };
}

export function withDefault<Stored, Input, C extends Cell>(
  column: Column<Stored, Input, C>,
  fallback: NoInfer<Stored>,
): Column<Stored, Input, C, true> {
  return { cell: column.cell, optional: true, fallback };
}

export const number = scalar<number>({ kind: 'number' }, 0);
export const count = scalar<number>({ kind: 'count' }, 1);
export const text = scalar<string>({ kind: 'text' }, '');
/** A key of the text table. */
export const textKey = scalar<string>({ kind: 'textKey' }, '');
/** Read with `toInt`. */
export const numeric = scalar<Scalar>({ kind: 'numeric' }, 0);
/** A cell whose readers accept a number or a text, or that has no reader. */
export const value = scalar<Scalar>({ kind: 'any' }, '');
export const id = required(number);

type Target = string | Reference;

function referenceTo(target: Target): Reference {
  return typeof target === 'string' ? { table: target } : target;
}

/** The id of a row that must exist. */
export function ref(target: Target): ScalarColumn<number, false> {
  return { cell: { kind: 'number', reference: referenceTo(target) }, optional: false };
}

/** The id of a row, or 0 for none. */
export function optionalRef(target: Target): ScalarColumn<number> {
  return scalar<number>({ kind: 'number', reference: referenceTo(target), mayBeNone: true }, 0);
}

/** Like `optionalRef`, for a cell that is read with `toInt`. */
export function numericRef(target: Target): ScalarColumn<Scalar> {
  return scalar<Scalar>({ kind: 'numeric', reference: referenceTo(target), mayBeNone: true }, 0);
}

export function composite(...columns: string[]): Column<string, string, CompositeCell, true> {
  return { cell: { kind: 'composite', columns }, optional: true };
}

export function arrayOf<Stored, Input>(
  element: Column<Stored, Input, ScalarCell | CompoundCell>,
): Column<readonly Stored[], readonly Input[], ArrayCell, true> {
  return { cell: { kind: 'array', element: element.cell }, optional: true, fallback: [] };
}

/** Entries that begin with these fields. */
export function list(...fields: Field[]): Compound<'list'> {
  return { cell: { kind: 'list', fields: fields.map((field) => field.cell) }, optional: true, fallback: '' };
}

/** Entries of any number of like fields. */
export function entriesOf(field: Field): Compound<'list'> {
  return { cell: { kind: 'list', fields: [], rest: field.cell }, optional: true, fallback: '' };
}

/** One entry of any number of like fields: `1#2#3`, never `1;2;3`, whose readers would see the 1 alone. */
export function oneEntryOf(field: Field): Compound<'list'> {
  return { cell: { kind: 'list', fields: [], rest: field.cell, maxEntries: 1 }, optional: true, fallback: '' };
}

/** A list whose readers take its first entries without looking. */
export function atLeast(minEntries: number, column: Compound<'list'>): Compound<'list', false> {
  return { cell: { ...column.cell, minEntries }, optional: false };
}

/** A text laid out like a list, which its reader splits itself. */
export function joined(...fields: Field[]): Compound<'joined'> {
  return { cell: { kind: 'joined', fields: fields.map((field) => field.cell) }, optional: true, fallback: '' };
}
