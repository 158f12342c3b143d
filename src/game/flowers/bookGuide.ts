/** The tutorial that walks through the collection book. */
export const BookGuide = {
  id: 100301,
  flowerId: 11021001,
  vaseId: 11041001,
  step: { openFlower: 2, levelUp: 3, vaseTab: 6, openVase: 7 },
} as const;
