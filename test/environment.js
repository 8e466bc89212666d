const Environment = require(require('jest-expo/jest-preset').testEnvironment);

/** Tells a test which promises were rejected without anybody listening; Jest only lets the test fail for them. */
module.exports = class extends Environment {
  handleTestEvent({ name, error }) {
    if (name === 'error') this.global.uncaught?.push(error);
  }
};
