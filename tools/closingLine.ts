import type { Reporter, TestModule } from 'vitest/node';

/** Ends a run with one line that says how many tests passed and failed. */
export default class ClosingLine implements Reporter {
  onTestRunEnd(modules: readonly TestModule[], errors: readonly unknown[], reason: string) {
    const tests = modules.flatMap(module => [...module.children.allTests()]);
    const passed = tests.filter(test => test.result().state === 'passed').length;
    const broken = modules.filter(module => module.errors().length > 0).length + errors.length;
    const failures = tests.filter(test => test.result().state === 'failed').length + broken;
    // A build that fails ends the run before the first test.
    const failed = failures || Number(reason === 'failed');
    // After the summary of the default reporter.
    process.once('exit', () => console.log(`\n${passed} passed, ${failed} failed`));
  }
}
