/*
 * Compares what decodeHTML gives with what the entities package makes of the same text, down to
 * the last character.
 */
import * as entities from 'entities/decode';
import { decodeHTML } from '.';

test.each([
  'Books &amp; cards',
  '&lt;b&gt; &euro;&nbsp;5 &#39;a&#x27; &notit; &amp;amp; &unknown; &',
  '\n <b>&amp;</b> </textarea><img src=x>\n',
])('the browser reads %j as phones do', (text) => {
  expect(decodeHTML(text)).toBe(entities.decodeHTML(text));
});
