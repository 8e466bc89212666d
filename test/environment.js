const Environment = require(require('jest-expo/jest-preset').testEnvironment);

// Jest reports a worker as leaking if it still runs half a second after its last test. On a busy machine freeing its
// memory takes longer, so a worker that has finished is killed.
if (process.send) process.once('beforeExit', () => process.kill(process.pid, 'SIGKILL'));

/** Collects unhandled promise rejections in `uncaught`, where a test can read them. */
module.exports = class extends Environment {
  handleTestEvent({ name, error }) {
    if (name === 'error') this.global.uncaught?.push(error);
  }
};
