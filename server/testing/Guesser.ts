import { z } from 'zod';
import type { Dice } from '../core/Dice';
import type { Route } from '../core/module';

type Shape = z.core.JSONSchema.JSONSchema;

/** Numbers that name nothing and count nothing. */
export const ABSURD_NUMBERS = [-1, -100, 2 ** 31, 10 ** 12, Number.MAX_SAFE_INTEGER];
const SMALL_NUMBERS = [0, 1, 1, 1, 1, 2, 2, 3, 4, 5, 10];
const ODD_TEXTS = [
  '',
  ' ',
  '-1',
  '1#-1',
  '1#1;1#1',
  '1|1',
  '__proto__',
  'constructor',
  '<b>',
  '花'.repeat(5000),
  '新名字',
];
const WRONG_VALUES = [null, true, 0.5, 1e308, 'text', '1', [], [[]], {}, { length: 1 }];

/** Makes up arguments for a route: mostly of the shape that it asks for, so that they get as far as its rules. */
export class Guesser {
  private readonly shapes: Shape[];
  private readonly fewest: number;
  /** The latest arguments that got each kind of answer. Varying these leads past one rule after another. */
  private readonly leads = new Map<string, unknown[]>();

  /** `pools` are lists of numbers that mean something, such as the keys of one table; they may grow. */
  constructor(
    route: Route,
    private readonly dice: Dice,
    private readonly pools: () => (readonly number[])[],
  ) {
    const tuple = z.toJSONSchema(route.schema, { io: 'input', unrepresentable: 'any' });
    this.shapes = membersOf(tuple);
    this.fewest = tuple.minItems ?? this.arity;
  }

  get arity(): number {
    return this.shapes.length;
  }

  guess(): unknown[] {
    const { dice, leads } = this;
    const lead = leads.size > 0 && dice.chance(0.8) ? dice.pick([...leads.values()]) : undefined;
    const varied = dice.int(0, this.arity - 1);
    const args = this.shapes.map((shape, index) => (lead && index !== varied ? lead[index] : this.sample(shape)));
    return args.slice(0, dice.int(this.fewest, this.arity));
  }

  learn(args: unknown[], answer: string): void {
    this.leads.set(answer.replace(/\d/g, '').slice(0, 40), args);
  }

  /** The arguments with one of them spoilt, in each way. */
  spoilt(args: readonly unknown[]): unknown[][] {
    const replaced = args.flatMap((arg, index) =>
      spoil(arg).map((value) => Object.assign([...args], { [index]: value })),
    );
    return [...replaced, [...args, 1], args.slice(1)];
  }

  private sample(shape: Shape): unknown {
    const { dice } = this;
    if (shape.anyOf) return this.sample(dice.pick(shape.anyOf));
    if (shape.enum) return dice.pick(shape.enum);
    if (shape.const !== undefined) return shape.const;
    switch (shape.type) {
      case 'null':
        return null;
      case 'boolean':
        return dice.chance(0.5);
      case 'string':
        return dice.chance(0.2) ? dice.pick(ODD_TEXTS) : this.compound(dice.pick(['n', 'n#n', 'n|n']));
      case 'array':
        return membersOf(shape).map((member) => this.sample(member));
      case 'object':
        return shape.properties
          ? Object.fromEntries(Object.entries(shape.properties).map(([key, each]) => [key, this.sample(each as Shape)]))
          : { [this.number()]: this.number() };
      default:
        return this.number();
    }
  }

  private compound(form: string): string {
    return form.replaceAll('n', () => String(this.number()));
  }

  private number(): number {
    const { dice } = this;
    return dice.pick(dice.chance(0.4) ? SMALL_NUMBERS : dice.pick(this.pools().filter(({ length }) => length > 0)));
  }
}

/** Of a tuple, or of the shortest list that is not empty. */
function membersOf({ prefixItems, items, minItems }: Shape): Shape[] {
  return (prefixItems ?? (items ? Array(minItems || 1).fill(items) : [])) as Shape[];
}

function spoil(value: unknown): unknown[] {
  if (typeof value === 'number') return [...ABSURD_NUMBERS, ...WRONG_VALUES];
  if (typeof value === 'string') {
    const withAbsurdEnd = ABSURD_NUMBERS.map((number) => value.replace(/\d*$/, String(number)));
    return [...ODD_TEXTS, ...withAbsurdEnd, `${value};${value}`, ...WRONG_VALUES];
  }
  if (typeof value !== 'object' || value === null) return WRONG_VALUES;
  const inside = Object.entries(value).flatMap(([key, member]) =>
    spoil(member).map((each) => Object.assign(structuredClone(value), { [key]: each })),
  );
  return Array.isArray(value)
    ? [[...value, ...value], Array(500).fill(value).flat(), ...inside, ...WRONG_VALUES]
    : inside;
}
