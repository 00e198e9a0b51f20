import '@angular/compiler';
import { TestBed } from '@angular/core/testing';
import { BrowserTestingModule, platformBrowserTesting } from '@angular/platform-browser/testing';
import { beforeEach } from 'vitest';

// Lets a logic test take services by `TestBed.inject`, fresh for each test.
TestBed.initTestEnvironment(BrowserTestingModule, platformBrowserTesting());
beforeEach(() => void TestBed.resetTestingModule());
