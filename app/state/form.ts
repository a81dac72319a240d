/*
 * Keeps the entered values of several forms under the form's name, merging on update and emptying
 * on clear.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';

export type FormValues = Record<string, unknown>;
export type FormState = Record<string, FormValues>;

export const defaultState: FormState = { login: {}, intro: {}, creditCard: {} };

export const updateForm = createAction<{ form: string } & FormValues>('form/UPDATE');
export const clearForm = createAction<{ form: string }>('form/CLEAR');

export const formReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(updateForm, (state, { payload }) => {
      // A form not seen before starts empty. Fields left out keep their values, and the form's
      // name is stored among them.
      state[payload.form] = Object.assign(state[payload.form] ?? {}, payload);
    })
    .addCase(clearForm, (state, { payload }) => {
      state[payload.form] = {};
    }),
);
