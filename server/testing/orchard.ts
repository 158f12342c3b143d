/*
 * Defines a small module and an item table of three rows, and starts a `TestServer` on them, so
 * that calls, pushes, crashes and uploads can be tried without game content. Registration gives
 * 100 gold, which leaves `orchard.buyFor` something to spend.
 */
import { z } from 'zod';
import { Wss_NotifyType } from '@/net/socket/WssEnums';
import { checked, type Route } from '../core/module';
import { Tables } from '../core/Tables';
import { type Context, Currency, defineModule } from '../kit';
import { TestServer, type TestServerOptions } from './TestServer';

export const APPLE = 11020001;
export const HAT = 17010001;
export const HAT_SECONDS = 60;

/** Like `route`, for names that must stay out of the game's `ApiMap`. */
function testRoute<Args extends unknown[]>(
  api: string,
  schema: z.ZodType<Args>,
  handler: (ctx: Context, ...args: Args) => object | void,
): Route {
  // The handler gets what `checked` returns, so arguments that fail the schema never reach it.
  return { api, method: 'GET', schema, handle: (ctx, args) => handler(ctx, ...checked(schema, args)) };
}

/** A tiny made-up feature, so that the framework's tests depend on no real module or table. */
export const orchard = defineModule({
  routes: [
    testRoute('orchard.echo', z.tuple([z.string()]), (_, text) => ({ text })),
    testRoute('orchard.buyFor', z.tuple([z.int(), z.number()]), (ctx, userId, count) => {
      // The receiver gets the gift and the push before the payer is charged, so a refusal by
      // `take` comes when another player's state has already been touched.
      const receiver = ctx.other(userId);
      receiver.items.give(APPLE, count);
      receiver.push(Wss_NotifyType.T13_RedDot, { redDotType: count });
      ctx.items.take(`${Currency.gold}#10`, count);
    }),
    testRoute('orchard.crash', z.tuple([]), (ctx) => {
      // Changes the state before throwing, so a test can see what becomes of a half-done call.
      ctx.items.give(APPLE);
      throw new Error('A bug');
    }),
    { api: 'orchard.save', method: 'POST', schema: z.tuple([]), handle: (_ctx, _args, body) => ({ bytes: [...body] }) },
  ],
  on: { registered: (ctx) => ctx.items.give(Currency.gold, 100) },
});

const ITEMS = [
  { id: APPLE, expiration_type: '' },
  { id: Currency.gold, expiration_type: 0 },
  { id: HAT, expiration_type: `1#${HAT_SECONDS}` },
];
/**
 * Every other table name yields an empty list.
 */
const orchardTables = new Tables((name) => (name === 'items' ? ITEMS : []));

export function startOrchard(options: TestServerOptions = {}): Promise<TestServer> {
  // Options replace whole entries: a caller that passes `settings` loses `samplePlayers` unless it
  // repeats it.
  return TestServer.start({ modules: [orchard], tables: orchardTables, settings: { samplePlayers: 2 }, ...options });
}
