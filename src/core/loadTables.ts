import type { Progress } from '@/base/Completion';
import { CJTable } from '@/config/CJTable';
import { FailureText, withRetry } from '@/ui/FailureMessage';

/** Resolves once all the tables are there. A failure brings up the failure message, whose retry loads the rest. */
export async function loadTables(names: readonly string[], progress?: Progress): Promise<void> {
  const load = () => new Promise((done, fail) => CJTable.Instance.LoadConfigJsons(names, done, progress, fail));
  await withRetry(FailureText.Load, load);
}
