// Bundles the app with the sandbox and with the parameters in test/harsh/.
const { join } = require('node:path');
const config = require('../../metro.config');

const here = (file) => ({ type: 'sourceFile', filePath: join(__dirname, file) });
const { resolveRequest } = config.resolver;
config.resolver.resolveRequest = (context, name, platform) => {
  if (name.startsWith('node:')) return here('node.js');
  const isArea = context.originModulePath.includes('/test/harsh/');
  if (isArea && ['./standAll', '../world'].includes(name)) return here('areas.ts');
  return (resolveRequest ?? context.resolveRequest)(context, name, platform);
};
module.exports = config;
