import { z } from 'zod';
import type { ApiArgs, ApiMap, ApiName } from '@/net/ApiMap';
import type { Context } from './Context';
import { refuse } from './Refusal';
import type { Announcements, PlayerState } from './state';
import type { Tables } from './Tables';

/** A call's own reply fields. `code` and `deltaItems` are added to every reply, so no handler needs to. */
export type Reply<A extends ApiName> = WithoutEnvelope<ApiMap[A]['reply']>;
type WithoutEnvelope<R> = R extends unknown ? Omit<R, 'code' | 'deltaItems'> & { deltaItems?: string[] } : never;

/** A handler whose reply needs no field may return nothing. */
type Answer<A extends ApiName> = Reply<A> | (Record<never, never> extends Reply<A> ? void : never);

export interface Route {
  readonly api: string;
  readonly method: 'GET' | 'POST';
  /** What its arguments must look like. */
  readonly schema: z.ZodType;
  handle(ctx: Context, args: unknown[], body: Uint8Array): object | void;
}

/** What a slice's first value may depend on. */
export interface Beginning {
  readonly userId: number;
  /** Unix seconds. */
  readonly now: number;
  readonly tables: Tables;
}

/** Something that the made-up neighbours do now and then, around each real player who is online. */
export interface Habit {
  /** On average. */
  readonly everySeconds: number;
  /** `ctx` is the real player's. */
  act(ctx: Context): void;
}

/** One feature's share of the stand-in; see docs/stand-in.md. */
export interface Module {
  /** The first value of each slice of player state that the module owns. */
  readonly state?: { readonly [K in keyof PlayerState]?: (beginning: Beginning) => PlayerState[K] };
  readonly routes?: readonly Route[];
  /** The module's fields of replies that many modules fill together, such as "game.init". */
  readonly fields?: { readonly [A in ApiName]?: (ctx: Context) => Partial<Reply<A>> };
  readonly on?: { readonly [K in keyof Announcements]?: (ctx: Context, details: Announcements[K]) => void };
  readonly habits?: Readonly<Record<string, Habit>>;
}

export function defineModule(module: Module): Module {
  return module;
}

export function routesOf(modules: readonly Module[]): Map<string, Route> {
  const routes = new Map<string, Route>();
  for (const each of modules.flatMap((module) => module.routes ?? [])) {
    if (routes.has(each.api)) throw new Error(`Two modules serve "${each.api}"`);
    routes.set(each.api, each);
  }
  return routes;
}

export const noArgs = z.tuple([]);

/** Serves one call. The handler only ever sees arguments that passed the schema. */
export function route<A extends ApiName>(
  api: A,
  schema: z.ZodType<ApiArgs<A>>,
  handler: (ctx: Context, ...args: ApiArgs<A>) => Answer<A>,
): Route {
  return { api, method: 'GET', schema, handle: (ctx, args) => handler(ctx, ...checked(schema, args)) };
}

/** Serves a call that posts bytes and has no arguments. */
export function upload<A extends ApiName>(api: A, handler: (ctx: Context, body: Uint8Array) => Answer<A>): Route {
  return {
    api,
    method: 'POST',
    schema: noArgs,
    handle(ctx, args, body) {
      checked(noArgs, args);
      return handler(ctx, body);
    },
  };
}

export function checked<T>(schema: z.ZodType<T>, args: unknown): T {
  const result = schema.safeParse(args);
  return result.success ? result.data : refuse('BadArguments', z.prettifyError(result.error));
}
