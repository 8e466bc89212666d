// What the sandbox needs of Node, which a phone doesn't have.
module.exports = globalThis.node;
