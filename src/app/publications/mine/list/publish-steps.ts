/*
 * An element with an empty template, which renders nothing of its own.
 */
import { Component } from '@angular/core';

@Component({ selector: 'app-publish-steps', template: '' })
export class PublishSteps {}
