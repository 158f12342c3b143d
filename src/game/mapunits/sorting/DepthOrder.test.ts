/*
 * Checks the depth order on engine nodes, first with a fixed case of ties and strangers, then with
 * random layers and moves. Both cases build their members with `join`, which puts a node in a
 * layer and registers it.
 */
import fc from 'fast-check';
import { expect, it } from 'vitest';
import { type Node, node } from '@/engine';
import { DepthOrder } from './DepthOrder';

function join(order: DepthOrder, layer: Node, ID: number, SibilingIndex: number) {
  const own = node({ name: String(ID) });
  const member = {
    ID,
    SibilingIndex,
    node: own,
    SetSiblingTo0: () => own.setSiblingIndex(0),
    IsSortingValid: () => own.isValid,
  };
  layer.addChild(own);
  order.add(member);
  return member;
}

it('draws the earlier of two equals on top, and what is no member above all', () => {
  const [order, layer] = [new DepthOrder(), node({}, node({ name: 'litter' }))];
  // Members 0 and 1 share the value 5 and member 2 has 1. Each is sent to index 0 in turn, so the
  // last one sent, 2, ends at the bottom.
  for (const [id, value] of [5, 5, 1].entries()) join(order, layer, id, value);
  order.sortAll();
  expect(layer.children.map(({ name }) => name)).toEqual(['2', '1', '0', 'litter']);
  expect(order.indexFor('nobody')).toBe(-1);
});

it('keeps each layer in order through any moves, whatever the other layers hold', () => {
  const moves = fc.array(fc.tuple(fc.nat(), fc.nat(20)));
  fc.assert(
    fc.property(fc.array(fc.nat(20), { minLength: 1 }), moves, (values, steps) => {
      const order = new DepthOrder();
      const [floor, wall] = [node({}, node()), node()];
      // Members 0, 3, 6 and so on go to the wall, the rest to the floor beside a node that is no
      // member.
      const members = values.map((value, id) => join(order, id % 3 ? floor : wall, id, value));
      order.sortAll();
      for (const [pick, value] of steps) {
        const member = members[pick % members.length];
        if (!member) continue;
        // The new value comes first, because `indexFor` compares it with the neighbours.
        member.SibilingIndex = value;
        member.node.setSiblingIndex(order.indexFor(String(member.ID)));
      }
      for (const { children } of [floor, wall]) {
        // The empty array drops nodes that are no members.
        const drawn = children.flatMap(
          ({ name }) => members.find(({ ID }) => String(ID) === name)?.SibilingIndex ?? [],
        );
        expect(drawn).toEqual([...drawn].sort((a, b) => a - b));
      }
    }),
  );
});
