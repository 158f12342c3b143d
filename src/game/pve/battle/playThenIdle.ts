import type { SimpleSpine } from '@/widgets/SimpleSpine';

/** Shows an effect, which makes its entrance and then loops. One that is still loading begins when it has arrived. */
export function playThenIdle(effect: SimpleSpine): void {
  effect.node.active = true;
  effect.RegisterSpLoadAction(() => {
    effect.SetAnimation('animation');
    effect.AddAnimation('idle');
  });
}
