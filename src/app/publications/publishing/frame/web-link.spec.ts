import { webLink } from './web-link';

it.each([
  ['', ''],
  [' example.com / a b ', 'http://example.com/ab'],
  ['HTTPS://Example.com', 'HTTPS://Example.com'],
  ['http://example.com', 'http://example.com'],
  ['httpx.example.com', 'http://httpx.example.com'],
  ['javascript:alert(1)', 'http://javascript:alert(1)'],
])('reads the link "%s" as "%s"', (typed, link) => {
  expect(webLink(typed)).toBe(link);
});
