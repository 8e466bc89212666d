import type { Component, FunctionComponent } from 'react';
import type { RouteParams, ScreenProps } from '~/core/routes';

type Root<Props> = FunctionComponent<Props> | (new (props: Props) => Component<object>);

/** Loads a screen's code when the screen is first opened. */
export type ScreenLoader<Name extends keyof RouteParams = never> = () => Promise<{ default: Root<ScreenProps<Name>> }>;

/** An area's screens by route name. */
export type RouteTable = { [Name in keyof RouteParams]?: ScreenLoader<Name> };
