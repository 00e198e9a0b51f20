import { Hono } from 'hono';

export const pictures = new Hono();
