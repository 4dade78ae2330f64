const { TestEnvironment } = require('jest-environment-node');

const replacedNames = [
  'fetch',
  'FormData',
  'Headers',
  'ReadableStream',
  'Request',
  'Response',
  'TextDecoder',
  'URL',
  'URLSearchParams',
];

/** Node.js as it is: the app's test preset puts React Native's stand-ins in these places. */
module.exports = class extends TestEnvironment {
  handleTestEvent({ name: event }) {
    if (event !== 'setup') return;
    for (const name of replacedNames) {
      const value = globalThis[name];
      Object.defineProperty(this.global, name, { value, configurable: true, writable: true });
    }
  }
};
