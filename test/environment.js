const Environment = require(require('jest-expo/jest-preset').testEnvironment);

// Jest takes a worker that isn't gone half a second after its last test for one that leaks. On a busy machine freeing its
// memory takes longer, so one that has nothing left to do goes at once.
if (process.send) process.once('beforeExit', () => process.kill(process.pid, 'SIGKILL'));

/** Tells a test which promises were rejected without anybody listening; Jest only lets the test fail for them. */
module.exports = class extends Environment {
  handleTestEvent({ name, error }) {
    if (name === 'error') this.global.uncaught?.push(error);
  }
};
