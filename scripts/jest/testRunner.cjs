// A worker hands its memory back page by page, and on some machines that takes longer than Jest waits
// for it: it then warns of open handles. So leave at once. With open handles a worker never gets here.
if (process.send) process.once('exit', () => process.exit());

module.exports = require('jest-circus/runner');
