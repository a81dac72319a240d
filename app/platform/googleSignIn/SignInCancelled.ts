/** The customer said no, or closed the page: asking again at once would only annoy. */
export class SignInCancelled extends Error {}
