import { uuid } from 'expo';

/** 32 characters that nobody can guess, for what goes along with a sign-in. */
export const randomText = () => uuid.v4().replaceAll('-', '');
