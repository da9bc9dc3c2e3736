import { Component } from './Component';

/** The stage: 1280 wide, as high as the window's proportions make it. Touches that meet nothing else are its own. */
export const stage = new Component();
stage.label = 'stage';
stage.width = 1280;
stage.height = 720;
stage.staged = true;
