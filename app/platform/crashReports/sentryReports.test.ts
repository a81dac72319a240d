/*
 * Sends one error report and one trace through the real reporter, with http.request replaced, and
 * searches the captured bodies for what must not leave the device.
 */
import { http } from '../http';
import { sentryReports } from './sentryReports';

jest.mock('../../settings', () => ({
  settings: {
    crashReportsUrl: 'https://reports.example/',
    crashReportsHost: '',
    crashReportsProject: '1',
    crashReportsKey: 'key',
  },
}));

test('no report and no trace tells the query of an address, or what a button says', async () => {
  const sent: string[] = [];
  jest.spyOn(http, 'request').mockImplementation(async (_url, init) => {
    sent.push(String(init?.body));
    return { status: 200, text: async () => '' } as Response;
  });
  const reports = sentryReports({
    getOptions: () => ({}),
    watchEarlyErrors: () => () => {},
    followNavigation() {},
  });
  reports.init({ tracesSampleRate: 1, tracePropagationTargets: [], beforeSend: (event) => event });
  const address = 'https://photos.example/me/albums?access_token=geheim&limit=5';
  // The reporter isn't loaded yet, so these lines wait in memory and become breadcrumbs in the
  // same order, which the indexes below rely on.
  reports.writeLine(`GET ${address}`);
  reports.writeLine('GET /v3/info?{"email":"geheim","note":"very geheim"}');
  reports.writeLine('div > button.css-1[type="button"][aria-label="Edit: "geheim" [1]"]');
  reports.captureError(new Error(`No answer from ${address}`), { url: '/v1/me#token=geheim' });
  const { startSpan, flush } = await import('@sentry/react');
  // captureError returns nothing to await, so the test polls for the request.
  const until = async (count: number) => {
    while (sent.length < count) await new Promise((next) => setTimeout(next, 10));
  };
  // The report must be out before the spans start, since the bodies are told apart by their order.
  await until(1);
  const attributes = { 'http.url': address, 'http.query': '?access_token=geheim' };
  // The outer span becomes the transaction itself; only the inner one appears in its list of
  // spans.
  startSpan({ name: 'opening' }, () => startSpan({ name: `GET ${address}`, attributes }, () => {}));
  await flush(1000);
  await until(2);

  expect(sent.join()).not.toMatch(/geheim|limit=/);
  const [report, trace] = sent.map((text) => JSON.parse(text));
  expect(report.breadcrumbs[0].message).toBe('GET https://photos.example/me/albums');
  expect(report.breadcrumbs[2].message).toBe('div > button.css-1[type="button"]');
  expect(report.exception.values[0].value).toBe('No answer from https://photos.example/me/albums');
  expect(trace.spans[0].description).toBe('GET https://photos.example/me/albums');
});
