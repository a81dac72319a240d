const { delimiter, resolve } = require('node:path');

/** Tests start `node` by name. An editor may run them with the machine's own, which can be too old. */
const ours = resolve(__dirname, '../../node_modules/.bin');
process.env.PATH = [ours, process.env.PATH].join(delimiter);
