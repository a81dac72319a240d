const FRAMES = ['/recaptcha/api2/anchor', '/recaptcha/api2/bframe'];

interface Places {
  /** The page of the view itself. */
  url: string;
  /** Where the service's script comes from. */
  service: string;
}

const parse = (address: string) => (URL.canParse(address) ? new URL(address) : undefined);

/** What to do with an address that the hidden page wants to load. */
export function whereTo(
  address: string,
  { url, service }: Places,
): 'inside' | 'browser' | 'nowhere' {
  const wanted = parse(address);
  // Frames begin with an empty page.
  if (!wanted || wanted.protocol === 'about:') return wanted ? 'inside' : 'nowhere';
  const own = parse(url);
  const isOwn = wanted.origin === own?.origin && wanted.pathname === own.pathname;
  const isFrame = wanted.origin === parse(service)?.origin && FRAMES.includes(wanted.pathname);
  if (isOwn || isFrame) return 'inside';
  return /^https?:$/.test(wanted.protocol) ? 'browser' : 'nowhere';
}
