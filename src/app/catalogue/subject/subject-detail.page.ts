import { Component } from '@angular/core';
@Component({ selector: 'app-subject-detail', template: '' })
export class SubjectDetailPage {}
