/*
 * Turns the server's table of error codes into content: a row for each code that points to a text
 * key, and the message under that key.
 */
import { collect, defineContent } from '@content/pack';
import { ERRORS } from '@server/ErrorCode';

/**
 * Both the row and the text take the key from here, so they can't drift apart. An id of 7 would
 * give `error_code_7`.
 */
const errors = Object.values(ERRORS).map(([id, message]) => ({ id, key: `error_code_${id}`, message }));

export default defineContent({
  tables: { error_code: errors.map(({ id, key }) => ({ id, error_code_key: key, is_show: 1 })) },
  texts: collect(errors, ({ key, message }) => ({ [key]: message })),
});
