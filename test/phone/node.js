// The modules of Node that the sandbox needs. A phone doesn't have them.
module.exports = globalThis.node;
