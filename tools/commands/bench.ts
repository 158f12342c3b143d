/*
 * Runs the benchmarks in the bench folder one after another and prints a table of figures for
 * each. A benchmark that throws or misses a budget is noted and the rest still run; the failures
 * are then thrown together, so that `runCommand` prints them and sets the exit code.
 */
import { readdirSync } from 'node:fs';
import type { Benchmark, Figure } from '../bench/benchmark';
import { CommandError } from '../CommandError';
import { printError, runCommand } from './runCommand';

const FOLDER = new URL('../bench/', import.meta.url);
const SUFFIX = '.bench.ts';

/** Written so that a figure that is not a number misses its budget. */
function isWithinBudget({ value, budget, least }: Figure): boolean {
  return (budget === undefined || value <= budget) && (least === undefined || value >= least);
}

const rounded = (value: number) => value.toLocaleString('en', { maximumFractionDigits: 3 });

function printTable(figures: readonly Figure[]): void {
  const width = Math.max(...figures.map(({ name }) => name.length));
  for (const figure of figures) {
    const { name, value, unit, budget, least } = figure;
    const limit = least === undefined ? `at most ${budget}` : `at least ${rounded(least)}`;
    // A figure with neither limit gets no verdict and cannot fail; it is there for information.
    const verdict = (least ?? budget) === undefined ? '' : `${isWithinBudget(figure) ? 'ok  ' : 'MISS'}  ${limit}`;
    console.log(`  ${name.padEnd(width)} ${rounded(value).padStart(10)} ${unit.padEnd(8)} ${verdict}`.trimEnd());
  }
}

/** Whether the benchmark ran and kept its budgets. */
async function run(file: string): Promise<boolean> {
  console.log(`\n${file.slice(0, -SUFFIX.length)}`);
  try {
    // Loaded only when its turn comes, inside the try, so a module that fails to load counts as
    // one failed benchmark and does not stop the others.
    const benchmark: { default: Benchmark } = await import(new URL(file, FOLDER).href);
    const figures = await benchmark.default();
    printTable(figures);
    return figures.every(isWithinBudget);
  } catch (error) {
    printError(error);
    return false;
  }
}

// `npm run bench -- engine` runs only the benchmarks with "engine" in their name.
await runCommand(async () => {
  const filter = process.argv[2] ?? '';
  const files = readdirSync(FOLDER).filter((file) => file.endsWith(SUFFIX) && file.includes(filter));
  // A mistyped name must fail, or a run of no benchmarks would look like a success.
  if (files.length === 0) throw new CommandError(`No benchmark is named like "${filter}".`);
  const failed: string[] = [];
  for (const file of files.sort()) {
    if (!(await run(file))) failed.push(file);
  }
  if (failed.length > 0) throw new CommandError(`\nFailed or over budget: ${failed.join(', ')}`);
});
